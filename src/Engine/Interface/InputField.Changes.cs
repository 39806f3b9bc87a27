using System.Globalization;

namespace WindingKeep.Engine;

/// <summary>The part that changes the text: typing, erasing, copying, pasting and undoing.</summary>
public sealed partial class InputField
{
    const int MostSteps = 100;

    readonly record struct Moment(string Text, int Caret);

    readonly List<Moment> before = [], after = [];
    bool isTyping;

    void Copy()
    {
        if (HasMarked) World.Input.Clipboard.Text = text[From..To];
    }

    /// <summary>Pastes the clipboard as one line. Line breaks become spaces, or they would glue two words together.</summary>
    void Paste() => Insert(World.Input.Clipboard.Text.TrimEnd('\r', '\n').ReplaceLineEndings(" "));

    /// <summary>Erases the marked text. When nothing is marked, erases everything from the caret to a place.</summary>
    void Erase(int upTo)
    {
        if (!HasMarked) marked = upTo;
        if (HasMarked) Change(text.Remove(From, To - From), From);
    }

    /// <summary>
    /// Replaces the marked text by as much as there is room for. Signs made of several letters, like a flag, are inserted
    /// whole or not at all.
    /// </summary>
    void Insert(string typed)
    {
        var (added, rest) = (new StringBuilder(), text.Remove(From, To - From));
        var room = Limit > 0 ? Limit - rest.Length : int.MaxValue;
        var wanted = string.Concat(typed.EnumerateRunes().Where(rune => !Rune.IsControl(rune) && Allows?.Invoke(rune) != false));
        for (var signs = StringInfo.GetTextElementEnumerator(wanted); signs.MoveNext() && added.Length + signs.GetTextElement().Length <= room;)
            added.Append(signs.GetTextElement());
        if (added.Length > 0) Change(rest.Insert(From, added.ToString()), From + added.Length);
    }

    /// <summary>
    /// Changes the text and remembers the one before, so that it can be undone. The letters of a word that is typed in one go
    /// are undone together.
    /// </summary>
    void Change(string now, int place)
    {
        var isLetter = now.Length == text.Length + 1 && place == caret + 1;
        if (!isLetter || !isTyping || now[place - 1] == ' ') before.Add(new(text, caret));
        if (before.Count > MostSteps) before.RemoveAt(0);
        isTyping = isLetter;
        after.Clear();
        Become(new(now, place));
    }

    void Step(List<Moment> from, List<Moment> back)
    {
        if (from is not [.., var moment]) return;
        from.RemoveAt(from.Count - 1);
        back.Add(new(text, caret));
        isTyping = false;
        Become(moment);
    }

    void Become(Moment moment)
    {
        (text, caret) = moment;
        marked = caret;
        Show();
        Changed?.Invoke(text);
    }
}
