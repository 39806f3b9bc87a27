namespace WindingKeep.Battle;

/// <summary>The stone slates on boosted and cursed cells. Several slates on one cell are smaller and lie side by side.</summary>
sealed class BlockEffect(SceneObject place)
{
    const float Half = 0.55f, Aside = 0.23f;

    static readonly Vector3[] corners = [new(-Aside, 0, -Aside), new(Aside, 0, Aside), new(-Aside, 0, Aside), new(Aside, 0, -Aside), default];

    readonly Sprite?[] slates = new Sprite?[BlockController.SlateKinds.Length];

    public static bool IsNeeded(BlockController cell) => Array.Exists(BlockController.SlateKinds, kind => Has(cell, kind));

    static bool Has(BlockController cell, TypeStats kind) => cell.buffBlockAuraStats.GetValueOrDefault(kind) > 0;

    public void Show(BlockController cell)
    {
        var (count, at) = (BlockController.SlateKinds.Count(kind => Has(cell, kind)), 0);
        for (var i = 0; i < BlockController.SlateKinds.Length; i++)
        {
            var shown = Has(cell, BlockController.SlateKinds[i]);
            if (shown) Show(slates[i] ??= Make(BlockController.SlateKinds[i]), count == 1 ? (1, default) : (Half, corners[at++]));
            if (slates[i] is { } slate) slate.Enabled = shown;
        }
    }

    Sprite Make(TypeStats kind)
    {
        var made = place.CreateChild(kind.ToString()).Add<Sprite>(static s => (s.Sorting, s.Order) = (SortingLayer.Marks, -1));
        made.SetPicture("tiles/marks", null, kind.ToString());
        return made;
    }

    static void Show(Sprite slate, (float Size, Vector3 Place) how) => (slate.Size, slate.Object.LocalPosition) = how;
}
