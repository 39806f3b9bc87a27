namespace WindingKeep.Tables;

/// <summary>
/// Lets a text say which form of a word goes with its number: <c>{0:# day|# days}</c>, where # stands for the number. With two forms
/// the first is for 1; Arabic has five: for 1, 2, 3 to 10, 11 to 99, and whole hundreds.
/// </summary>
sealed class NumberForms : IFormatProvider, ICustomFormatter
{
    const char Between = '|';

    public static readonly NumberForms Instance = new();

    public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : CultureInfo.InvariantCulture.GetFormat(type);

    public string Format(string? format, object? value, IFormatProvider? provider)
    {
        if (format?.Contains(Between) is true && value is IConvertible number) return Choose(format.Split(Between), number);
        return value is IFormattable formattable ? formattable.ToString(format, Localization.Numbers) : value?.ToString() ?? "";
    }

    static string Choose(string[] forms, IConvertible number)
    {
        var count = number.ToInt64(CultureInfo.InvariantCulture);
        var form = forms.Length == 2 ? (count == 1 ? 0 : 1) : ArabicForm(count);
        return forms[Math.Min(form, forms.Length - 1)].Replace("#", number.ToString(Localization.Numbers), StringComparison.Ordinal);
    }

    static int ArabicForm(long count) => count switch
    {
        1 => 0,
        2 => 1,
        _ => (count % 100) switch { >= 3 and <= 10 => 2, >= 11 => 3, _ => 4 },
    };
}
