/*
 * Fills three sample pages with tweens, sliders, toggles, scrolling lists and fitters that keep
 * moving without a finger. Movement comes from two sources: tweens that loop or swing back and
 * forth by themselves, and Player components that call a delegate about once a second. These
 * delegates derive a state from the second with a remainder, so each demonstration repeats in a
 * short cycle. Fitted also changes the safe area of the whole world, not just of its page.
 */
namespace WindingKeep.Workbench;

/// <summary>The pages for widgets that move by themselves or answer the finger. They go on moving, so that a film can show them.</summary>
static class WidgetPages
{
    public static readonly Action<SceneObject>[] All = [Moving, Scrolled, Fitted];

    static readonly SKColor way = Ink.Ground.WithAlpha(120);

    static void Moving(SceneObject page)
    {
        page.Add<ReadingOrder>();
        var methods = Enum.GetValues<UITweener.Method>();
        // A new value of the enum gets its own row. Six rows end at 572, before the fades at 640.
        for (var i = 0; i < methods.Length; i++) AddWay(page, methods[i], 40 + i * 92);
        AddFades(page, 640);
        AddCounters(page, 820);
        AddFillings(page, 1000);
        AddSwitches(page, 1200);
        var tabs = page.AddTabs(40, 1500, 1000, ["Day", "Week", "Everything since the first day"]);
        page.Add<Player>().Does = second => tabs.Selected = second % 3;
        page.AddPictureButton("Quests", "Quests", 140, 1750, () => { }).Alert.ShowAlert(true);
        var call = page.AddButton("Summon", 300, 1680, 340, 152, Tint.Yellow);
        var control = call.Object.Add<ButtonInteractController>(c => c.toggleTweenWhenInteractOff = [call.Object.Add<AttentionPulse>()]);
        page.Add<Player>().Does = second => control.interactable = second % 3 < 2;
    }

    /// <summary>Calls <see cref="Does"/> every second.</summary>
    sealed class Player : Component
    {
        /// <summary>
        /// The next second that is due. It starts at zero, so the first update already calls Does,
        /// with 0.
        /// </summary>
        int seconds;

        public Action<int> Does { get; set; } = static _ => { };

        /// <summary>
        /// Passes on the second that was due, not the number of calls. If a frame jumps from 2.9 to
        /// 5.2, Does gets 3 and the next due second is 6, so 4 and 5 are left out. Delegates must
        /// therefore work from the number alone.
        /// </summary>
        protected override void OnUpdate()
        {
            if (World.Time.RealTime < seconds) return;
            Does(seconds);
            seconds = (int)World.Time.RealTime + 1;
        }
    }

    static void AddWay(SceneObject page, UITweener.Method method, float top)
    {
        page.AddText(method.ToString(), 40, top, 240, 72, Letters.Bright(34) with { Align = TextAlign.Start });
        page.AddShade(300, top + 30, 740, 12, way, 6);
        var coin = page.AddIcon("Gold", 340, top + 36, 72);
        var start = coin.Object.LocalPosition;
        // The coin starts at 340 and ends at 1000, so with its width of 72 it stays on the line
        // from 300 to 1040. In a mirrored page it starts at the other end and has to go the other
        // way.
        var across = new Vector3(ReadingOrder.IsMirrored(page) ? -660 : 660, 0, 0);
        coin.Object.Add<TweenPosition>(t => (t.method, t.style, t.duration, t.from, t.to) = (method, UITweener.Style.PingPong, 1.5f, start, start + across));
    }

    static void AddFades(SceneObject page, float top)
    {
        page.AddIcon("Gem", 120, top + 70, 120).Object.Add<TweenAlpha>(t => (t.style, t.to) = (UITweener.Style.PingPong, 1));
        // A whole turn ends where it began, so the loop has no visible jump.
        page.AddIcon("Star", 320, top + 70, 120).Object.Add<TweenRotation>(t => (t.style, t.to) = (UITweener.Style.Loop, new Vector3(0, 0, -360)));
        page.AddFrame("plate", 460, top + 20, 120, 100, Tint.Blue).Object
            .Add<TweenRectTran>(t => (t.style, t.from, t.to) = (UITweener.Style.PingPong, new Vector2(120, 100), new Vector2(240, 60)));
        for (var i = 0; i < 3; i++)
        {
            var rune = page.AddIcon("Rune", 760 + i * 110, top + 70, 100).Object;
            rune.Add<TweenScale>(t => (t.style, t.method, t.from, t.to) = (UITweener.Style.PingPong, UITweener.Method.EaseInOut, Vector3.One, new Vector3(0.6f)));
            rune.Add<RandomDelayTween>();
        }
    }

    static void AddCounters(SceneObject page, float top)
    {
        var gold = page.AddCounter("Gold", "0", 40, top + 20, 300);
        // Each count starts where the last one ended: second 2 runs from 24,690 to 37,035. It
        // takes 0.7 seconds, to be done before the next call. The long factor keeps the product
        // from overflowing an int.
        page.Add<Player>().Does = second => gold.CountTo(second * 12_345L, (second + 1) * 12_345L, static n => n.ToString("N0"), 0.7f);
        var wave = page.AddText("", 400, top, 300, 110, Letters.Bright(52));
        wave.Object.Add<TweenNumber>(t => (t.header, t.to, t.duration, t.style) = ("Wave ", 50, 5, UITweener.Style.Loop));
    }

    static void AddFillings(SceneObject page, float top)
    {
        for (var i = 0; i < 2; i++)
        {
            var bar = page.AddBox("Colours", 40, top + i * 80, 460, 56);
            bar.AddShade(0, 0, 460, 56, way);
            var window = bar.AddFilled("Window");
            var (fill, mask) = (window.AddShade(0, 0, 460, 56, SKColors.White), window.Add<Mask>());
            var slider = bar.Add<Slider>();
            bar.Add<ColorSlider>(c => (c.sliderFill, c.lerpColor) = (fill, i == 1));
            var share = bar.Add<TarvikSliderByRectMask>(s => (s.rectMask, s.direction, s.value) = (mask, SliderDirection.LeftToRight, 0));
            // The fill keeps its full width, and the mask over it shows the share. The Player sets
            // the slider, whose Changed event passes the value on to the mask. Seconds 0 to 3 give
            // 1/3, 2/3, 1 and 0.
            slider.Changed += value => share.value = value;
            bar.Add<Player>().Does = second => slider.Value = (second + 1) % 4 / 3f;
        }
        SliderDirection[] directions = [SliderDirection.LeftToRight, SliderDirection.RightToLeft, SliderDirection.BottomToTop, SliderDirection.TopToBottom];
        for (var i = 0; i < directions.Length; i++)
        {
            var window = page.AddBox("Window", 540 + i * 130, top, 120, 130);
            window.AddIcon("Chest_Epic", 60, 65, 120);
            var mask = window.Add<Mask>();
            window.Add<TarvikSliderByRectMask>(s => (s.rectMask, s.direction, s.value) = (mask, directions[i], 0.6f));
        }
    }

    static void AddSwitches(SceneObject page, float top)
    {
        var frame = page.AddFrame("select", 28, top + 8, 184, 190);
        var towers = new Toggle[4];
        for (var i = 0; i < towers.Length; i++)
        {
            var tile = page.AddTile("towers/" + new[] { "Crossbow", "Hydra", "Pirate", "Solar" }[i], "", 40 + i * 200, top + 20, 160).Object;
            towers[i] = tile.Add<Toggle>();
            tile.Add<ToggleFollow>(f => f.follower = frame.Object);
        }
        // The frame had to exist before the tiles, as each of them takes it as follower. Now it
        // moves behind them in child order, to be drawn on top.
        frame.Object.SetAsLastSibling();
        page.Add<Player>().Does = second =>
        {
            // No group links the toggles, so this loop also turns the others off. Second 5 gives 5
            // % 4 = 1, the Hydra.
            for (var i = 0; i < towers.Length; i++) towers[i].IsOn = i == second % towers.Length;
        };
        var chest = page.AddIcon("Chest_Rare", 930, top + 100, 170).Object;
        // Starts disabled, so that it doesn't run before the toggle sets it off.
        var turns = chest.Add<TweenRotation>(t => (t.duration, t.method, t.to, t.Enabled) = (0.5f, UITweener.Method.BounceOut, new Vector3(0, 0, 20), false));
        var lid = chest.Add<Toggle>();
        chest.Add<ToggleTween>(t => t.tweeners = [turns]);
        chest.Add<Player>().Does = second => lid.IsOn = second % 2 == 1;
    }

    static void Scrolled(SceneObject page)
    {
        page.Add<ReadingOrder>();
        var marked = AddList(page, 40, "Marks");
        marked.AddMarkers();
        var barred = AddList(page, 560, "Bar");
        barred.AddScrollbar();
        foreach (var list in (TarvikScrollRect[])[marked, barred])
        {
            list.Object.Add<TarvikUIScrollRectOcclusion>();
            var tweener = list.Object.Add<TarvikScrollRectTweener>(t => t.moveSpeed = 2500);
            // Seconds 0, 1 and 2 scroll to 0.5, 1 and 0, so both ends and the middle are visited.
            page.Add<Player>().Does = second => tweener.ScrollVertical((second + 1) % 3 / 2f);
        }
    }

    static void Fitted(SceneObject page)
    {
        page.Add<ReadingOrder>();
        (string Name, AspectMode Mode)[] modes =
        [
            ("By width", AspectMode.WidthControlsHeight), ("By height", AspectMode.HeightControlsWidth),
            ("Inside", AspectMode.FitInParent), ("Around", AspectMode.EnvelopeParent),
        ];
        for (var i = 0; i < modes.Length; i++) AddFitted(page, modes[i].Name, modes[i].Mode, 40 + i * 256);
        page.AddText("Banner", 55, 500, 440, 60, Letters.Bright(40));
        // Shared by two lambdas: the Player below writes it and the fitter reads it through
        // HasBanner. It must be set before UpdateRect is called, or the fitter would work with the
        // old answer.
        var isShown = false;
        var above = AddPhone(page, 30);
        var fitter = above.AddFilled("Room").Add<TarvikAspectFitterAdBanner>(f => (f.HasBanner, f.aspectMode) = (() => isShown, AspectMode.FitInParent));
        AddScreen(fitter.Object);
        var banner = above.AddShade(0, Canvas.Height - 169, Canvas.Width, 169, Ink.Outline);
        page.Add<Player>().Does = second =>
        {
            isShown = second % 2 == 0;
            banner.Object.SetActive(isShown);
            fitter.UpdateRect();
        };
        page.AddText("Safe area", 585, 500, 440, 60, Letters.Bright(40));
        var notched = AddPhone(page, 560);
        var safe = notched.AddFilled("SafeArea");
        AddScreen(safe);
        notched.Add<CanvasHelper>();
        var notch = notched.AddShade(340, 0, 400, 110, Ink.Outline, 50);
        page.Add<Player>().Does = second =>
        {
            var isWhole = second % 2 == 1;
            notch.Object.SetActive(!isWhole);
            // On even seconds the area starts at 60 and is 180 shorter than the canvas, which
            // leaves 120 at the other end for the notch of 110.
            page.World.Screen.SafeArea = isWhole ? (Vector2.Zero, Canvas.Size) : (new Vector2(0, 60), Canvas.Size - new Vector2(0, 180));
        };
    }

    static void AddFitted(SceneObject page, string name, AspectMode mode, float left)
    {
        page.AddText(name, left, 40, 232, 60, Letters.Bright(36));
        var room = page.AddBox("Room", left + 16, 140, 200, 280);
        room.AddFilled("Ground").Add<Shade>(static s => s.Colour = way);
        room.Add<TweenRectTran>(static t => (t.style, t.duration, t.from, t.to) = (UITweener.Style.PingPong, 2, new Vector2(200, 280), new Vector2(140, 110)));
        var fitted = room.AddFilledFrame("plate", Tint.Blue).Rect;
        // Anchors that fill the room would tie both sides to it, so the side that the fitter works
        // out is freed first. With a ratio of 1, a room of 200 by 280 gives a square of 200 by
        // width, 280 by height, 200 inside and 280 around.
        if (mode == AspectMode.WidthControlsHeight) (fitted.AnchorMin, fitted.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        if (mode == AspectMode.HeightControlsWidth) (fitted.AnchorMin, fitted.AnchorMax) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1));
        fitted.Object.Add<TarvikAspectFitter>(f => (f.aspectRatio, f.aspectMode) = (1, mode));
    }

    /// <summary>Adds a whole screen, drawn small.</summary>
    static SceneObject AddPhone(SceneObject page, float left)
    {
        const float Scale = 0.454f;
        var place = page.AddBox("Phone", left, 600, Canvas.Width * Scale, Canvas.Height * Scale);
        place.AddShade(-10, -10, Canvas.Width * Scale + 20, Canvas.Height * Scale + 20, Ink.Outline, 24);
        // The screen keeps its full size and is scaled about its middle, so its middle has to meet
        // that of the small box. For a width of 1080 the left edge is -294.84, and -294.84 + 540 =
        // 245.16, half of 490.32.
        var phone = place.AddBox("Screen", Canvas.Width * (Scale - 1) / 2, Canvas.Height * (Scale - 1) / 2, Canvas.Width, Canvas.Height);
        phone.LocalScale = new Vector3(Scale);
        return phone;
    }

    static void AddScreen(SceneObject screen)
    {
        screen.AddFilled("Scenery").Add<PictureWindow>(static w => w.PictureName = "screens/home");
        screen.AddRibbon("Winding Keep", Canvas.Width / 2, 160, 800);
        screen.AddIcon("Chest_Epic", Canvas.Width / 2, 860, 600);
        var foot = screen.AddBox("Foot", 0, 0, 700, 180);
        (foot.Rect!.AnchorMin, foot.Rect.AnchorMax, foot.Rect.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(0.5f, 0), new Vector2(0, 130));
        foot.AddButton("Battle", 0, 0, 700, 180, Tint.Yellow);
    }

    static TarvikScrollRect AddList(SceneObject page, float left, string name)
    {
        page.AddFrame("panel", left, 100, 480, 1500);
        var list = page.AddColumn(left + 30, 140, 420, 1400);
        // Heights go 140, 180, 100 and round again, so the lists are tried with uneven rows.
        // Together they make 4200, three times the visible 1400.
        for (var i = 1; i <= 30; i++) list.content!.Object.AddRow(0, 0, 390, 100 + i % 3 * 40).AddText($"{name} {i}", 40, 0, 300, 92, Letters.Dark(38));
        return list;
    }
}
