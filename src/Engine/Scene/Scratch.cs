namespace WindingKeep.Engine;

/// <summary>Copies lists of objects for loops whose body may change the list, without allocating a new array each time.</summary>
sealed class Scratch
{
    SceneObject[] buffer = new SceneObject[256];
    int used;

    public Slice Copy(List<SceneObject> list)
    {
        var start = used;
        var end = start + list.Count;
        if (end > buffer.Length) Array.Resize(ref buffer, Math.Max(end, buffer.Length * 2));
        list.CopyTo(buffer, start);
        used = end;
        return new Slice(this, buffer, start, list.Count);
    }

    public readonly ref struct Slice(Scratch owner, SceneObject[] from, int start, int count)
    {
        public ReadOnlySpan<SceneObject> Span => from.AsSpan(start, count);

        public void Dispose()
        {
            Array.Clear(from, start, count);
            owner.used = start;
        }
    }
}
