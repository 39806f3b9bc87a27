namespace WindingKeep.Battle;

/// <summary>
/// One stat of a tower: its current value and, while the player holds the preview button, what the next tier adds. The colour
/// shows when a tower on the board is stronger or weaker than its tier makes it.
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

    /// <summary>Shows the stat during a battle. <paramref name="standing"/> is null for a tower in the hand.</summary>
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

    /// <summary>Shows the stat on a card of the collection. Card levels count from 1, and 0 stands for a card that isn't found yet.</summary>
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

    /// <summary>Always shows what the next level adds, not only while the preview button is held.</summary>
    public void KeepGainShown() => chiSoCongThem.Object.SetActive(true);

    static TypeStats? StatOf(AttributeType type) => type switch
    {
        AttributeType.BasicDamage => TypeStats.ATK,
        AttributeType.AttackSpeed => TypeStats.SPEED,
        AttributeType.Range => TypeStats.RANGE,
        _ => null,
    };

    static float At(TowerAttribute attribute, int level) => Thousandths.ToFloat(attribute.value[Math.Clamp(level, 0, attribute.value.Count - 1)]);

    /// <summary>Shows the value that the tower will have once it is placed, without the boosts of its cell.</summary>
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

    /// <summary>Formats a value. When the format contains words, it is the key of a text.</summary>
    string Write(float value) => Localization.Format(attributeInfo.attributeFormatString, value);

    /// <summary>Shows what the next level adds. Null stands for the highest level.</summary>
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

    // Read in every frame, because a raging tower gets faster without its stats being calculated again.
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
