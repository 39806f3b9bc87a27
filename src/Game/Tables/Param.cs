/*
 * Small generic containers that pair a name or key with one value or a list of values.
 * ParamsForEachChapter groups several AParam entries under one codename.
 */
namespace WindingKeep.Tables;

/// <summary>A named list of values.</summary>
public class Param<T>
{
    public string codeName = "";
    public List<T> stats = [];
}

/// <summary>One named value.</summary>
public class AParam<T>
{
    public string Tkey = "";
    public T Tvalue = default!;

    public AParam() { }

    public AParam(string key, T value) => (Tkey, Tvalue) = (key, value);
}

/// <summary>One keyed value.</summary>
public class AParam<T1, T2>
{
    public T1 Tkey = default!;
    public T2 Tvalue = default!;
}

/// <summary>The named parameters of a challenge.</summary>
public class ParamsForEachChapter<T>
{
    public string codename = "";
    public List<AParam<T>> _params = [];

    public void AddParam(AParam<T> param) => _params.Add(param);

    /// <summary>
    /// Copies the list and each pair, so changing the copy's entries leaves the source alone. A
    /// Tvalue of a reference type is still shared.
    /// </summary>
    public static ParamsForEachChapter<T> Clone(ParamsForEachChapter<T> source) =>
        new() { codename = source.codename, _params = source._params.ConvertAll(p => new AParam<T>(p.Tkey, p.Tvalue)) };
}
