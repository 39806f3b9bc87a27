namespace WindingKeep.Battle;

/// <summary>
/// The line of text below the buttons. It shows the first of these that there is: a remark about the player's last action, the
/// board's greatest flaw, the enemy that took the last life, a tip, what follows the wave.
/// </summary>
sealed class BattleAdvice : Component
{
    const float SecondsOfRemark = 2;

    Label line = null!;
    BuildFlaw flaw;
    /// <summary>Text that names the enemy that took the last life, in this wave or the one before.</summary>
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

    /// <summary>What has gone wrong with the player's last action. Empty when there is nothing to say.</summary>
    public string Remark { get; private set; } = "";

    public bool NamesThief => thief.Length > 0;

    /// <summary>Shows the board's greatest flaw, so that the player can mend it before the next wave.</summary>
    public void Warn(BuildFlaw seen) => Set(ref flaw, seen);

    /// <summary>Sets the key of a tip that is shown instead of what follows the wave, or null.</summary>
    public void Recommend(string? text) => Set(ref tip, text);

    protected override void OnChanged() => Show();

    /// <summary>Clears everything for another battle.</summary>
    public void Begin() => (flaw, thief, Remark, prospect, tip, line.Text) = (default, "", "", "", null, "");

    void Show()
    {
        var warning = Remark.Length > 0 ? Remark : flaw.Name is null ? thief : flaw.Text;
        line.Text = warning.Length > 0 ? warning : tip is null ? prospect : Localization.Get(tip);
        var isCalm = warning.Length == 0 || Remark.Length == 0 && flaw.IsAdvice;
        line.Style = line.Style with { Colour = isCalm ? Ink.White : Ink.Missing };
        Nudge(line.Object);
    }

    /// <summary>Makes something pulse, to draw the player's eye to it.</summary>
    public static void Nudge(SceneObject thing) => Tween.PunchScale(thing, new Vector3(0.15f), 0.5f, 2).InRealTime();

    /// <summary>Shows a remark for some seconds. Unlike a popup message, it hides nothing of the board.</summary>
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

    /// <summary>Names the enemy that took the last life, so that the player can build against it, even in the same wave after a revive.</summary>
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

    /// <summary>Clears what was said before a wave that begins now.</summary>
    public void Clear()
    {
        Remark = "";
        ForgetThief();
    }

    /// <summary>Says what the sign on the ribbon announces for the end of the wave.</summary>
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
