namespace WindingKeep.Battle;

/// <summary>
/// One number of a tower: what it is now, and what the next tier adds as long as the player holds the preview button.
/// A tower on the board may be stronger or weaker than its tier makes it, which shows in the colour.
/// </summary>
public sealed class AttributeOnTower : Component
{
    public const float Width = 452, Height = 104;

    const float TextLeft = 104, GainTop = 45, GainHeight = 52, GainGap = 14, SameValue = 0.001f;

    Label chiSo = null!, chiSoCongThem = null!;
    AttributeInfo attributeInfo = null!;
    Life<TowerController> tower;
    TypeStats? liveStat;
    float shown = float.NaN;
    bool isListening;

    public static AttributeOnTower Create(SceneObject parent, float left, float top, AttributeInfo info)
    {
        var box = Pieces.Begin(parent, info.attributeType.ToString(), left, top, Width, Height);
        var row = box.Add<AttributeOnTower>();
        row.attributeInfo = info;
        (row.chiSo, row.chiSoCongThem) = box.AddStat(0, 0, Width, info.attributeIcon, Localization.Get(info.attributeName), "");
        row.chiSoCongThem.Object.SetActive(false);
        box.Ready();
        return row;
    }

    /// <summary>In a battle. A tower of the hand has only its record.</summary>
    public void SetUpBattleAttribute(TowerAttribute attribute, TowerInfor design, TowerController? standing, int tier)
    {
        tower = standing;
        liveStat = StatOf(attribute.attributeType);
        if (liveStat is not null && standing is not null) ShowLive();
        else if (liveStat is { } stat) ShowInHand(design, stat, tier);
        else ShowValue(At(attribute, tier));
        ShowGain(tier >= attribute.value.Count - 1 ? null : At(attribute, tier + 1) - At(attribute, tier));
        if (tier < TowerAttribute.MergeLevels - 1) RegisterListen();
    }

    /// <summary>On a card of the collection, whose level counts from 1; 0 is a card that is not yet found.</summary>
    public void SetUpAttribute(TowerAttribute attribute, int towerCardLevel)
    {
        if (attribute.value is not [var first, ..]) return;
        if (first < 0)
        {
            chiSo.Text = ConfigManager.attributeConfig.attributeStringValues.Find(v => v.id == first)?.value ?? "";
            return;
        }
        var last = attribute.value.Count - 1;
        var now = Math.Clamp(towerCardLevel - 1, 0, last);
        ShowValue(At(attribute, now));
        ShowGain(now == last ? null : At(attribute, now + 1) - At(attribute, now));
        if (last > 0) RegisterListen();
    }

    /// <summary>What the next level adds stands there all the time.</summary>
    public void KeepGainShown() => chiSoCongThem.Object.SetActive(true);

    static TypeStats? StatOf(AttributeType type) => type switch
    {
        AttributeType.BasicDamage => TypeStats.ATK,
        AttributeType.AttackSpeed => TypeStats.SPEED,
        AttributeType.Range => TypeStats.RANGE,
        _ => null,
    };

    static float At(TowerAttribute attribute, int level) => Thousandths.ToFloat(attribute.value[Math.Clamp(level, 0, attribute.value.Count - 1)]);

    /// <summary>What the tower will have once it is put down, without what its place adds.</summary>
    void ShowInHand(TowerInfor design, TypeStats stat, int tier)
    {
        var basis = design.GetValueAttribute(attributeInfo.attributeType, tier);
        basis += basis * design.GetValueAttribute(ConfigManager.GetTypeExtraAttribute(attributeInfo.attributeType), -1) / 100;
        var boost = BattleController.Instance?.Mode?.buffCurrent?.GetValueOrDefault(stat) ?? 0;
        ShowValue(basis * (1 + boost / 100), basis);
    }

    void ShowLive()
    {
        if (tower.Value is not { } standing || liveStat is not { } stat || shown == standing.currentStats[stat]) return;
        ShowValue(standing.currentStats[stat], standing.initStats[stat]);
    }

    void ShowValue(float value, float? basis = null)
    {
        shown = value;
        chiSo.Text = Write(value);
        var more = value - (basis ?? value);
        chiSo.Style = chiSo.Style with { Colour = more >= SameValue ? Ink.Gain : more <= -SameValue ? Ink.Loss : Ink.Paper };
        PlaceGain();
    }

    /// <summary>A format with words in it is a text of its own.</summary>
    string Write(float value) => Localization.Format(attributeInfo.attributeFormatString, value);

    /// <summary>None is the end of what can be reached.</summary>
    void ShowGain(float? gain)
    {
        chiSoCongThem.Text = gain switch
        {
            null => Localization.Get("Max"),
            > 0 => Localization.Format("Stat_Adding_Label", Write(gain.Value)),
            _ => "",
        };
        PlaceGain();
    }

    void PlaceGain()
    {
        var left = TextLeft + chiSo.PreferredWidth + GainGap;
        chiSoCongThem.Object.PutAt(left, GainTop, Width - left, GainHeight);
    }

    // A raging tower gets faster without any of its numbers being worked out anew.
    protected override void OnUpdate()
    {
        if (liveStat is not null) ShowLive();
    }

    void RegisterListen()
    {
        if (isListening) return;
        isListening = true;
        this.RegisterListener(EventID.OnPreviewBtnDown, OnShowPreview);
        this.RegisterListener(EventID.OnPreviewBtnUp, OnHidePreview);
    }

    protected override void OnDestroy()
    {
        if (!isListening) return;
        this.RemoveListener(EventID.OnPreviewBtnDown, OnShowPreview);
        this.RemoveListener(EventID.OnPreviewBtnUp, OnHidePreview);
    }

    void OnShowPreview(object? sender) => chiSoCongThem.Object.SetActive(true);

    void OnHidePreview(object? sender) => chiSoCongThem.Object.SetActive(false);
}
