namespace WindingKeep.Core;

/// <summary>The layers that the game's rules use.</summary>
public static class LayerMan
{
    public const LayerMask botMask = LayerMask.Bot, towerMask = LayerMask.Tower;
    /// <summary>The order of drawing: the higher number is drawn above the lower.</summary>
    public const int sortingLayerBoard = 0, sortingLayerUI = 1;
    public const ObjectLayer hoverLayer = ObjectLayer.Hover, shieldLayer = ObjectLayer.Shield, uiLayer = ObjectLayer.UI, defaultLayer = ObjectLayer.Default;
}
