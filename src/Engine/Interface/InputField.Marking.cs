using System.Globalization;

namespace WindingKeep.Engine;

/// <summary>The part that moves the caret and marks text with it.</summary>
public sealed partial class InputField
{
    const double SecondsBetweenPresses = 0.4;

    /// <summary>Counts quick presses at one place: the second marks the word, the third everything.</summary>
    readonly record struct Presses(int Count, Vector2 Place, double Time);

    int From => Math.Min(caret, marked);
    int To => Math.Max(caret, marked);
    bool HasMarked => caret != marked;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!Interactable) return;
        PointerRouter.Instance.Selected = Object;
        var isAgain = World.Time.RealTime - presses.Time < SecondsBetweenPresses && Vector2.Distance(pointer.Position, presses.Place) < PointerRouter.TapReach;
        presses = new Presses(isAgain ? presses.Count + 1 : 1, pointer.Position, World.Time.RealTime);
        var place = PlaceAt(pointer.Position);
        if (presses.Count == 1) MoveTo(place);
        else if (presses.Count == 2) Mark(EndOfWord(place, -1), EndOfWord(place, 1));
        else Mark(0, text.Length);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (isSelected) MoveTo(PlaceAt(pointer.Position), marks: true);
    }

    void MoveTo(int place, bool marks = false) => Mark(marks ? marked : place, place);

    void Mark(int from, int to)
    {
        (marked, caret) = (from, to);
        Show();
    }

    /// <summary>Moves the caret by a letter or a word. When text is marked, a plain arrow only moves the caret to the edge of that text.</summary>
    void Walk(bool forward, in InputEvent key)
    {
        if (HasMarked && !key.Marks && !key.ByWord) MoveTo(forward ? To : From);
        else MoveTo(Next(forward, key.ByWord), key.Marks);
    }

    /// <summary>
    /// True when the left arrow leads forward through the text, as in Arabic. Where scripts are mixed, the game's language
    /// decides, because the caret would otherwise be caught between two words.
    /// </summary>
    bool RunsFromRight => text.Any(TextLayout.IsFromRight)
        && (Label.Reading.In(World).RightToLeft || !text.Any(static letter => char.IsLetter(letter) && !TextLayout.IsFromRight(letter)));

    int Next(bool forward, bool byWord)
    {
        if (byWord) return OverWord(caret, forward ? 1 : -1);
        if (forward) return caret < text.Length ? caret + StringInfo.GetNextTextElementLength(text, caret) : caret;
        return caret > 0 && StringInfo.ParseCombiningCharacters(text[..caret]) is [.., var last] ? last : 0;
    }

    int OverWord(int place, int step)
    {
        while (IsInWord(place, step) == false) place += step;
        return EndOfWord(place, step);
    }

    int EndOfWord(int place, int step)
    {
        while (IsInWord(place, step) == true) place += step;
        return place;
    }

    /// <summary>
    /// True when the letter on one side of a place belongs to a word; null where the text ends. Signs made of several letters
    /// belong to words, so they aren't taken apart.
    /// </summary>
    bool? IsInWord(int place, int step)
    {
        var at = step > 0 ? place : place - 1;
        if (at < 0 || at >= text.Length) return null;
        return !char.IsWhiteSpace(text[at]) && !char.IsPunctuation(text[at]);
    }

    int InNextLine(int step)
    {
        var at = Label.Layout.CaretAt(LettersBefore(caret));
        var y = at.Y + step * Label.Layout.Height / Math.Max(1, Label.Layout.Lines);
        return y < 0 ? 0 : y > Label.Layout.Height ? text.Length : PlaceBehind(Label.Layout.LetterAt(at.X, y));
    }

    int EndOfLine(bool last)
    {
        var line = Label.Layout.LineOf(LettersBefore(caret));
        return PlaceBehind(last ? line.Last : line.First);
    }

    int PlaceAt(Vector2 canvasPlace) => text.Length == 0 ? 0 : PlaceBehind(Label.LetterAt(canvasPlace));

    int LettersBefore(int place) => text[..place].EnumerateRunes().Count();

    /// <summary>Returns the place after this many letters, but never one inside a sign made of several letters.</summary>
    int PlaceBehind(int letters)
    {
        var place = text.EnumerateRunes().Take(letters).Sum(static rune => rune.Utf16SequenceLength);
        return place < text.Length ? StringInfo.ParseCombiningCharacters(text).Last(start => start <= place) : place;
    }
}
