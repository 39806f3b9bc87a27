namespace WindingKeep.Battle;

public sealed partial class BattleEventDraw
{
    /// <summary>After this many draws an item is taken even if it doesn't suit.</summary>
    const int MostDraws = 100;

    /// <summary>Draws items from an offer. Returns fewer when its chances don't add up to a hundred.</summary>
    public List<ItemType> ChooseItems(EventTypeInfor offer, int totalItems) => ChooseItems(offer, totalItems, onlyForTowers: false, unlike: null);

    List<ItemType> ChooseItems(EventTypeInfor offer) => ChooseItems(offer, offer.totalItems);

    public ItemType ChooseAnItem(List<ItemType> items) => items[random.Next(items.Count)];

    public AdditionalSkillType GetRandomAdditionalSkills() => new((AdditionalSkill)random.Next((int)AdditionalSkill.NUM_ADDITIONAL_SKILLS), 1);

    /// <param name="unlike">Items that are offered already. If given, no chosen item is like one of them, or like another chosen one.</param>
    List<ItemType> ChooseItems(EventTypeInfor offer, int totalItems, bool onlyForTowers, List<ItemType>? unlike)
    {
        var chosen = new List<ItemType>();
        for (var i = 0; i < totalItems; i++)
        {
            var item = Draw(offer);
            for (var again = 1; again < MostDraws && item is not null && Refused(item); again++) item = Draw(offer);
            if (item is not null) chosen.Add(item);
        }
        return chosen;

        bool Refused(ItemType item) => onlyForTowers && !FitsTower(item) || unlike is not null && chosen.Concat(unlike).Any(other => Coincide(item, other));
    }

    /// <summary>Draws one item, with skills if its level has any. Returns null when the number drawn is beyond the chances of all groups.</summary>
    ItemType? Draw(EventTypeInfor offer)
    {
        var draw = random.Next(100);
        var bound = 0f;
        foreach (var group in offer.itemGroups)
            if (draw < (bound += group.rate)) return WithSkills(ItemType.Clone(ChooseAnItem(group.itemTypes)));
        return null;
    }

    static bool FitsTower(ItemType item) => ConfigManager.itemConfigs.GetItemActiveType(item.type) == ItemActiveType.AttachToTower;

    /// <summary>Gives skills to an item of a high level that towers carry: one at level 3, three at level 4.</summary>
    ItemType WithSkills(ItemType item)
    {
        if (!FitsTower(item) || item.Skills is { Count: > 0 }) return item;
        var skills = item.level switch { 3 => 1, 4 => 3, _ => 0 };
        for (var i = 0; i < skills; i++) item.AddAdditionalSkillType(GetRandomAdditionalSkills());
        return item;
    }

    /// <summary>Returns true when two items are so alike that offering both would be no choice.</summary>
    static bool Coincide(ItemType item, ItemType other)
    {
        if (item.type != other.type || item.level != other.level) return false;
        var (skills, others) = (item.Skills ?? [], other.Skills ?? []);
        return item.level switch
        {
            3 => skills.FirstOrDefault()?._type == others.FirstOrDefault()?._type,
            4 => skills.TrueForAll(skill => others.Exists(o => o._type == skill._type && o._level == skill._level)),
            _ => true,
        };
    }
}
