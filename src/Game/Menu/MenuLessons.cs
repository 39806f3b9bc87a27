namespace WindingKeep.Menu;

/// <summary>Begins the next lesson of the menu as soon as the player has what it is about.</summary>
sealed class MenuLessons : Component
{
    protected override void OnEnable() => PopupManager.instance!.PopupHidden += OnPopupHidden;

    protected override void OnDisable()
    {
        if (PopupManager.instance is { } popups) popups.PopupHidden -= OnPopupHidden;
    }

    /// <summary>The first chest has brought the first card to look at.</summary>
    void OnPopupHidden(PopupBase hidden)
    {
        if (hidden is PopupOpenChest && TutorialHelper.IsShowTut(UserInfo.Current, TutorialStage.CardTutorial))
            World.Enqueue(static () => PopupMenuTutorial.Creat(PopupMenuTutorial.Cards));
    }
}
