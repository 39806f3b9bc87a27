namespace WindingKeep.Shop;

/// <summary>A package of a single kind of thing, such as gems, on a shelf of the shop.</summary>
sealed class GemPack(SceneObject shelf) : IShelfThing
{
    readonly KitOffer view = shelf.AddOffer(0, 0, static () => { });
    ButtonIAP? buy;
    SceneObject? bonus;

    public SceneObject Object => view.Object;

    public void SetIAP(OfferStoreData offer)
    {
        var design = offer.GetConfig() ?? new OfferStoreConfig();
        var (code, count) = design.Content.FirstOrDefault();
        view.Show(design.GetName(ConfigManager.language, offer.PackageName), RewardPictures.PictureOf($"Offer_{offer.PackageName}_icon"), "+" + count.ToString(), Tint.Night);
        bonus?.Destroy();
        bonus = offer.BonusRate < 1 ? null
            : Object.AddTag($"+ {count * (offer.BonusRate / 100)} <sprite name=\"{code}\">", Offers.Width - 70, 8, 150).Object.Parent;
        (buy ??= view.Price.Object.Add<ButtonIAP>()).SetDataIAP(offer);
    }
}
