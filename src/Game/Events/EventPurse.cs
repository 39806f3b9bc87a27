namespace WindingKeep.Events;

/// <summary>Shows how much of an event's currency the player has. Newly won money flies here and is counted when it arrives.</summary>
public sealed class EventPurse : Component, IPurse
{
    const float Punch = 0.15f, PunchSeconds = 0.25f;

    Label amount = null!;
    Image icon = null!;
    string vpName = "";
    long flying;

    internal static EventPurse Create(SceneObject panel, float left, float top, float width)
    {
        var amount = panel.AddCounter(RewardChung.GEM, "", left, top, width);
        var counter = amount.Object.Parent!;
        counter.Name = "EventMoney";
        return counter.Add<EventPurse>(purse =>
        {
            (purse.amount, purse.icon) = (amount, counter.GetInChildren<Image>(includeInactive: true)!);
            counter.Add<Button>().OnClick(purse.OnBtnVPClick);
        });
    }

    public void Show(string currency)
    {
        vpName = currency;
        icon.SetPicture(ConfigManager.GetVPSprite(currency) ?? "");
        ShowAmount();
    }

    void ShowAmount() => amount.Text = Math.Max(0, UserInfo.Current.GetVPQuantity(vpName) - flying).ToString();

    public bool Take(string code, long won, Vector2 from)
    {
        if (code != vpName || SpawnResourceController.Instance is not { } flights) return false;
        flying += won;
        ShowAmount();
        flights.Fly(code, won, from, icon.Rect.MiddleOnCanvas, Land);
        return true;
    }

    /// <summary>Counts money that has arrived. The popup may have been closed in the meantime.</summary>
    void Land(long won)
    {
        if (this == null) return;
        flying -= won;
        Tween.StopAll(icon.Object);
        icon.Object.LocalScale = Vector3.One;
        Tween.PunchScale(icon.Object, new Vector3(Punch), PunchSeconds, 2).InRealTime();
        ShowAmount();
    }

    void OnBtnVPClick() => PopupMessage.Say($"{vpName}_DESC");
}
