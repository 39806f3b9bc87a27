namespace WindingKeep.Battle;

/// <summary>Shows what the battle has earned so far, in modes that pay at the end.</summary>
sealed class PrizeCounter : Component
{
    const float CountSeconds = 0.3f;

    Image icon = null!;
    Label amount = null!;
    long shown;

    public static PrizeCounter Create(SceneObject parent, float left, float top, float width)
    {
        var label = parent.AddCounter("Gold", "", left, top, width);
        var counter = label.Object.Parent!.Add<PrizeCounter>();
        (counter.amount, counter.icon) = (label, counter.Object.GetInChildren<Image>(includeInactive: true)!);
        counter.Object.Name = "Prize";
        return counter;
    }

    public void Begin((string Code, long Amount)? prize)
    {
        Object.SetActive(prize is not null);
        if (prize is not { } begun) return;
        icon.SetPicture("icons/" + begun.Code);
        Write(shown = begun.Amount);
    }

    public void Show((string Code, long Amount)? prize)
    {
        if (prize is not { } earned || earned.Amount == shown) return;
        amount.CountTo(shown, earned.Amount, static n => n.ToString(), CountSeconds);
        shown = earned.Amount;
    }

    void Write(long number) => amount.Text = number.ToString();
}
