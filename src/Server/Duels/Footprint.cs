namespace WindingKeep.Server;

/// <summary>Estimates how many bytes something takes in memory. That can be far more than its length on the wire.</summary>
static class Footprint
{
    /// <summary>What an action takes without its values, and a text without its letters.</summary>
    const int Action = 128, Text = 32;

    /// <summary>What a message to a game takes without its words.</summary>
    public const int Message = 1024;

    public static int Of(string? text) => Text + sizeof(char) * (text?.Length ?? 0);

    public static int Of(in PvPAction action) =>
        Action + sizeof(int) * (action.iParams?.Length ?? 0) + sizeof(float) * (action.fParams?.Length ?? 0) + (action.sParams?.Sum(Of) ?? 0);

    public static int Of(ReadOnlySpan<PvPAction> actions)
    {
        var sum = 0;
        foreach (var action in actions) sum += Of(action);
        return sum;
    }
}
