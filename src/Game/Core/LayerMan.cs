namespace WindingKeep.Core;

/// <summary>The layers that the game's rules ask for.</summary>
public static class LayerMan
{
    public const LayerMask botMask = LayerMask.Bot, towerMask = LayerMask.Tower;
    public const ObjectLayer hoverLayer = ObjectLayer.Hover, shieldLayer = ObjectLayer.Shield, uiLayer = ObjectLayer.UI, defaultLayer = ObjectLayer.Default;
}
