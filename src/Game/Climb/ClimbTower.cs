/*
 * Builds the tower from layers of one picture and moves parts of it. Create puts the popup's back
 * layer first and the front layer last, so that the rising tower stays between them. Build does
 * the same on a small scale: the heads lie between the windows and the sills, which hide a head
 * that ducks. OnStart raises the tower, drops the boss on it and starts LookOut, which keeps
 * changing the heads. Show can be called again at any time to change the boss or to hide the
 * windows.
 */
namespace WindingKeep.Climb;

/// <summary>The picture of the tower with the boss on top. Before the player has joined, towers look out of its windows.</summary>
sealed class ClimbTower : Component
{
    const string Picture = "screens/climb";
    const float Rise = 60, RiseSeconds = 0.35f, BossX = 540, BossGround = 402, BossHeight = 287, WidestBoss = 400, LandsAfter = 0.45f, LandSeconds = 0.25f;
    const float WindowWidth = 168, WindowHeight = 252, FirstX = 250, FirstSill = 790, Across = 290, Down = 460, LookSeconds = 3.2f, DuckSeconds = 0.25f;
    const int Windows = 6, Columns = 3;

    readonly List<FigureImage> heads = [];
    SceneObject rising = null!, windows = null!;
    FigureImage boss = null!;

    internal static ClimbTower Create(SceneObject popup)
    {
        AddLayer(popup, "back", ImageFit.Background).Shield();
        var tower = popup.AddFilled("Tower").Add<ClimbTower>();
        tower.Build();
        AddLayer(popup, "front");
        return tower;
    }

    static Image AddLayer(SceneObject parent, string part, ImageFit fit = ImageFit.Contain)
    {
        var layer = parent.AddFilled(part).Add<Image>();
        layer.Fit = fit;
        layer.SetPicture(Picture, only: part);
        return layer;
    }

    void Build()
    {
        rising = Object.AddFilled("Rising");
        AddLayer(rising, "tower");
        windows = rising.AddFilled("Windows");
        AddLayer(windows, "windows");
        // Fills the windows row by row. For i = 4 the column is 1 and the row is 1, which gives x
        // = 250 + 290 = 540 and a sill at 790 + 460 = 1250.
        for (var i = 0; i < Windows; i++) heads.Add(AddHead(FirstX + i % Columns * Across, FirstSill + i / Columns * Down));
        AddLayer(windows, "sills");
        boss = Object.AddFigure("", BossX, BossGround);
    }

    FigureImage AddHead(float x, float sill)
    {
        // The portrait is centred on x and reaches from 128 above the sill to 124 below it. The
        // sills are added after the heads and cover the lower part.
        var portrait = windows.AddPortrait("", x - WindowWidth / 2, sill - 128, WindowWidth, WindowHeight, WindowWidth / 2);
        portrait.Zoom = 1.05f;
        return portrait.Enliven();
    }

    public void Show(string? enemy, bool isInhabited)
    {
        boss.SetPicture(ConfigManager.GetBotSkeleton(enemy ?? "") ?? "");
        // Box.Top is negative, because the figure stands on the zero line and reaches upwards. The
        // smaller ratio wins, so that neither limit is exceeded: a figure 574 high and 500 wide
        // gets min(0.5, 0.8) = 0.5.
        if (boss.Picture is { } picture) boss.Scale = MathF.Min(BossHeight / -picture.Box.Top, WidestBoss / picture.Box.Width);
        windows.SetActive(isInhabited);
    }

    protected override void OnStart()
    {
        rising.LocalPosition = new Vector3(0, -Rise, 0);
        Tween.LocalMoveTo(rising, Vector3.Zero, RiseSeconds).Ease(Ease.OutQuad).InRealTime();
        // The resting place must be read before the boss is moved, because the tween returns to
        // it. The boss starts 402 + 287 = 689 higher and sets off after 0.45 s, when the tower's
        // rise of 0.35 s is over.
        var place = boss.Object.LocalPosition;
        boss.Object.LocalPosition = place + new Vector3(0, BossGround + BossHeight, 0);
        Tween.LocalMoveTo(boss.Object, place, LandSeconds).Ease(Ease.OutBack).After(LandsAfter).InRealTime();
        StartRoutine(LookOut());
    }

    /// <summary>Replaces the tower in a random window every few seconds.</summary>
    IEnumerator<Wait> LookOut()
    {
        var towers = ConfigManager.towerConfig.towerConfigInfos.ConvertAll(static tower => ConfigManager.GetTowerSprite(tower.towerImage) ?? "");
        towers.RemoveAll(static picture => picture.Length == 0);
        // LooksRandom is used for looks alone. Drawing from World.Random here would shift the
        // numbers that the battle draws from it, for example in UpgradeRandomTowers.
        World.LooksRandom.Shuffle(towers);
        // The remainder repeats pictures when there are fewer than windows: with four, the last
        // two windows show pictures 0 and 1 again. The loop below goes on at the first picture
        // that isn't in a window yet.
        for (var i = 0; i < heads.Count; i++) heads[i].SetPicture(towers[i % towers.Count]);
        for (var next = heads.Count; ; next++)
        {
            yield return Wait.Real(LookSeconds);
            var head = heads[World.LooksRandom.Next(heads.Count)];
            // The head is at rest here, because its last move took 0.25 s and the wait before this
            // line lasts 3.2 s. LookSeconds must stay longer than DuckSeconds, or a place in
            // mid-move would be taken for the resting place.
            var place = head.Object.LocalPosition;
            var below = place - new Vector3(0, WindowHeight, 0);
            Tween.LocalMoveTo(head.Object, below, DuckSeconds).Ease(Ease.InQuad).InRealTime();
            // Waits until the head is below the sill, so that the change of picture isn't seen.
            yield return Wait.Real(DuckSeconds);
            head.SetPicture(towers[next % towers.Count]);
            Tween.LocalMoveTo(head.Object, place, DuckSeconds).Ease(Ease.OutBack).InRealTime();
        }
    }
}
