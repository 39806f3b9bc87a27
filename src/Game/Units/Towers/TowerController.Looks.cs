namespace WindingKeep.Units;

public partial class TowerController
{
    const float FastestPace = 5, UnsuitableOpacity = 0.5f, HitSeconds = 0.5f, HeadRoom = 1.05f;

    readonly TowerAnimInfor[] animInfors = new TowerAnimInfor[(int)TowerState.Attack2 + 1];
    TowerSounds sounds = TowerSounds.Of("");

    public Figure? Figure { get; private set; }

    /// <summary>The clip of the tower's second kind of attack.</summary>
    protected virtual string SecondAttack => "attack2";

    /// <summary>Where shots leave the tower: at the tip of its weapon.</summary>
    public Vector3 bulletSpawnPos
    {
        get
        {
            if (Figure?.Picture?.Shot is not { } tip) return Position;
            tip *= Figure.Size / Figure.UnitsPerCell;
            return Position + new Vector3(0, Figure.Lift - Figure.Ground - tip.Y, Figure.FacesLeft ? -tip.X : tip.X);
        }
    }

    /// <summary>The place just over its head, in cells down the screen. A tower grows with its level, and may stand on a rock.</summary>
    public float AboveHead => Figure is null ? 0 : Figure.Ground - HeadRoom * Figure.Size;

    public TowerAnimInfor GetAnimInfor(TowerState state) => animInfors[(int)state];

    void ShowFigure()
    {
        sounds = TowerSounds.Of(_infor.codeName);
        if (Figure is null) return;
        Figure.SetPicture(ConfigManager.GetTowerPicture(_infor.codeName, _infor.skinName));
        Figure.Under = World.Resources.Pictures.Get(ConfigManager.TowerBase);
        Figure.Reset();
        Figure.Size = ConfigManager.GetSacleTowerByTier((int)_level);
        UpdateSprite();
        var clips = Figure.Picture!.Clips;
        animInfors[(int)TowerState.Idle] = new TowerAnimInfor(1, 0);
        animInfors[(int)TowerState.Attack] = TowerAnimInfor.Of(clips.Find("attack"), initStats[TypeStats.SPEED]);
        animInfors[(int)TowerState.Attack2] = TowerAnimInfor.Of(clips.Find(SecondAttack), initStats[TypeStats.SPEED]);
    }

    public void UpdateSprite() => ShowLevel(_level);

    void ShowLevel(TOWERLEVEL level)
    {
        if (Figure is not null) Figure.UnderParts = ConfigManager.GetTowerPlate(level);
    }

    /// <summary>Shows the level that the tower would reach with an item, if the item fits it.</summary>
    public void ShowPreviewItemWhenIncreaseLevel(CompleteItemInfor infor)
    {
        if (_itemController.CheckSuitableItemActiveOnce(infor)) ShowLevel(_level + 1);
    }

    /// <summary>Fits the speed of a motion to the attack speed.</summary>
    protected void ChangeSpeedAnim(TowerState state)
    {
        if (Figure is null) return;
        var haste = Math.Clamp(currentStats[TypeStats.SPEED] / initStats[TypeStats.SPEED], 0, FastestPace);
        Figure.Speed = isFrozen || IsMagnetic ? 0 : GetAnimInfor(state).scaleAnimSpeed * haste;
    }

    protected void Animate(string trigger, TowerState state)
    {
        Figure?.SetTrigger(trigger);
        ChangeSpeedAnim(state);
    }

    protected void FaceTo(BotController target)
    {
        if (Figure is not null) Figure.FacesLeft = target.Position.Z < Position.Z;
    }

    void ShowForm()
    {
        if (Figure is null) return;
        var before = Figure.Look;
        Figure.Look = isVanish ? Look.Shadow : isFrozen ? Look.Frozen : IsMagnetic ? Look.Grey : Look.Normal;
        if (before != Figure.Look && (before == Look.Shadow || isVanish)) EnemyEffects.Show(TowerTemplates.Smoke, Position);
        if (before == Look.Frozen && !isFrozen) EnemyEffects.Show(TowerTemplates.Shards, Position);
        if (Figure.Look != Look.Normal) Figure.SetTrigger("isIdle");
        ChangeSpeedAnim(TowerState.Idle);
    }

    public void SetLayer(int layer)
    {
        if (Figure is not null) Figure.Order = layer;
    }

    /// <summary>Shows that what the player carries can't be used on this tower, until <see cref="BackToNormalTower"/> is called.</summary>
    public void ShowNotSuitTower()
    {
        if (Figure is not null) Figure.Opacity = UnsuitableOpacity;
        OnOffWhenStartWave(false);
    }

    public void BackToNormalTower()
    {
        if (Figure is not null) Figure.Opacity = 1;
        OnOffWhenStartWave(IsResting);
    }

    void ShowHit(Template? effect, BotController bot)
    {
        if (effect is not null) battlefield.vfxController.PlayVFX(effect, HitSeconds, bot.Position, battlefield);
    }

    protected void PlayAttackSound(bool isSkill = false) => Play(isSkill ? sounds.SkillShoot : sounds.Shoot, isSkill);

    public virtual void PlayImpactSound() => Play(sounds.Impact);

    protected void PlaySkillImpactSound() => Play(sounds.SkillImpact);

    /// <summary>Plays a sound, unless the tower belongs to an opponent.</summary>
    void Play(string sound, bool isHeavy = false)
    {
        if (sound.Length > 0 && battlefield.IsMain) SoundFXController.Instance?.PlaySFX(sound, isWarning: isHeavy, from: Position);
    }
}
