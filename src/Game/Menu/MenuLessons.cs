namespace WindingKeep.Menu;

/// <summary>Starts the next lesson of the menu when the player has what it needs.</summary>
sealed class MenuLessons : Component
{
    protected override void OnEnable() => PopupManager.instance!.PopupHidden += OnPopupHidden;

    protected override void OnDisable()
    {
        if (PopupManager.instance is { } popups) popups.PopupHidden -= OnPopupHidden;
    }

    /// <summary>Starts the card lesson after the first chest, which has brought a card that can level up.</summary>
    void OnPopupHidden(PopupBase hidden)
    {
        if (hidden is PopupOpenChest && TutorialHelper.IsShowTut(UserInfo.Current, TutorialStage.CardTutorial))
            World.Enqueue(static () => PopupMenuTutorial.Creat(PopupMenuTutorial.Cards));
    }
}
