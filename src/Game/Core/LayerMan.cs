namespace WindingKeep.Core;

/// <summary>The layers that the game's rules ask for.</summary>
public static class LayerMan
{
    public const LayerMask botMask = LayerMask.Bot, towerMask = LayerMask.Tower;
    /// <summary>Which of two is drawn above the other.</summary>
    public const int sortingLayerBoard = 0, sortingLayerUI = 1;
    public const ObjectLayer hoverLayer = ObjectLayer.Hover, shieldLayer = ObjectLayer.Shield, uiLayer = ObjectLayer.UI, defaultLayer = ObjectLayer.Default;
}
