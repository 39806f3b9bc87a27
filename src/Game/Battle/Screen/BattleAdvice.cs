namespace WindingKeep.Battle;

/// <summary>
/// The line below the buttons. What came of the last thing that the player did is told first, then what is wrong with the board, then
/// who took the last heart. When all is well it says what follows the wave.
/// </summary>
sealed class BattleAdvice : Component
{
    const float SecondsOfRemark = 2;

    Label line = null!;
    BuildFlaw flaw;
    /// <summary>Who took the last heart in this wave or the one before.</summary>
    string thief = "";
    string prospect = "";
    string? tip;
    double remarkedAt, remarkEnds;

    public static BattleAdvice Create(SceneObject buttons, float top)
    {
        var line = buttons.AddText("", 40, top, Canvas.Width - 80, 56, Letters.Bright(40) with { Colour = Ink.Missing });
        line.Object.Name = "Advice";
        return line.Object.Add<BattleAdvice>(advice => advice.line = line);
    }

    /// <summary>What came of the last thing that the player did, when it isn't what one hopes for.</summary>
    public string Remark { get; private set; } = "";

    public bool NamesThief => thief.Length > 0;

    /// <summary>What to think of before the next wave.</summary>
    public void Warn(BuildFlaw seen) => Set(ref flaw, seen);

    /// <summary>The name of a text that goes before what follows the wave, or none.</summary>
    public void Recommend(string? text) => Set(ref tip, text);

    protected override void OnChanged() => Show();

    /// <summary>Another battle, of which nothing is known yet.</summary>
    public void Begin() => (flaw, thief, Remark, prospect, tip, line.Text) = (default, "", "", "", null, "");

    void Show()
    {
        var warning = Remark.Length > 0 ? Remark : flaw.Name is null ? thief : flaw.Text;
        line.Text = warning.Length > 0 ? warning : tip is null ? prospect : Localization.Get(tip);
        var isCalm = warning.Length == 0 || Remark.Length == 0 && flaw.IsAdvice;
        line.Style = line.Style with { Colour = isCalm ? Ink.White : Ink.Missing };
        Nudge(line.Object);
    }

    /// <summary>Draws the eye to something.</summary>
    public static void Nudge(SceneObject thing) => Tween.PunchScale(thing, new Vector3(0.15f), 0.5f, 2).InRealTime();

    /// <summary>For a moment it takes the place of the advice, where it hides nothing of the board.</summary>
    public void Say(string text, float seconds = SecondsOfRemark)
    {
        QuarnTools.PlaySound("refused");
        (Remark, remarkedAt, remarkEnds) = (text, World.Time.RealTime, World.Time.RealTime + seconds);
        Show();
    }

    public bool HasSpokenWithin(float seconds) => Remark.Length > 0 && World.Time.RealTime - remarkedAt < seconds;

    public void EndRemarkInTime()
    {
        if (Remark.Length == 0 || World.Time.RealTime < remarkEnds) return;
        Remark = "";
        Show();
    }

    /// <summary>Whoever doesn't know who it was can't build against him, also when the lost wave comes again.</summary>
    public void Blame(string codeName)
    {
        thief = Localization.Format("GotThrough", Localization.Get(codeName + "_NAME"));
        Show();
    }

    public void ForgetThief()
    {
        thief = "";
        Show();
    }

    /// <summary>A wave begins: whatever was said before it is over.</summary>
    public void Clear()
    {
        Remark = "";
        ForgetThief();
    }

    /// <summary>The sign on the ribbon promises something for the end of the wave.</summary>
    public void Promise(NextWaveIcon sign)
    {
        prospect = sign switch
        {
            NextWaveIcon.Drop => Localization.Get("LootAfterWave"),
            NextWaveIcon.Event => Localization.Get("SurpriseAfterWave"),
            _ => "",
        };
        Show();
    }
}
