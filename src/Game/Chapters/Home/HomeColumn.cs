namespace WindingKeep.Chapters;

/// <summary>A column of up to three buttons beside the island.</summary>
public sealed class HomeColumn : Component
{
    const int Room = 3;
    const float Width = 180, Step = 196, Size = 128, LockSize = 76, Faded = 0.5f, Down = 24;

    readonly record struct Place(Button Button, Label Name, ButtonAlert Alert, Image Icon, SceneObject Lock);

    readonly List<Place> places = [];
    Vector3? place;

    /// <summary>Creates the column. x is its middle, y the middle of the first button's icon.</summary>
    public static HomeColumn Create(SceneObject parent, float x, float y) => parent.AddBox("Column", x - Width / 2, y - Size / 2, Width, Room * Step).Add<HomeColumn>();

    /// <summary>Moves the column down a little while a second cord is open, so that they don't overlap.</summary>
    public void StepDown(bool isDown, float seconds)
    {
        place ??= Object.LocalPosition;
        Tween.StopAll(Object);
        Tween.LocalMoveTo(Object, place.Value - new Vector3(0, isDown ? Down : 0, 0), seconds).InRealTime();
    }

    public void Show(IReadOnlyList<HomeButton> buttons)
    {
        for (var i = 0; i < Room; i++)
        {
            if (i == places.Count && i < buttons.Count) places.Add(Make(i));
            if (i >= places.Count) return;
            places[i].Button.Object.SetActive(i < buttons.Count);
            if (i < buttons.Count) Fill(places[i], buttons[i]);
        }
    }

    Place Make(int number)
    {
        var (button, name, alert) = Object.AddPictureButton("", "", Width / 2, Size / 2 + number * Step, static () => { }, Size);
        var padlock = button.Object.AddIcon("Lock", Width / 2, Size / 2, LockSize).Object;
        padlock.SiblingIndex = alert.alert.SiblingIndex;
        return new Place(button, name, alert, button.Object.GetInChildren<Image>(includeInactive: true)!, padlock);
    }

    static void Fill(Place place, HomeButton shown)
    {
        place.Button.Object.Name = shown.Id;
        place.Button.OnClick(shown.Press);
        place.Icon.SetPicture("icons/" + shown.Icon);
        place.Icon.Opacity = shown.IsLocked ? Faded : 1;
        place.Name.Text = shown.Caption;
        place.Alert.ShowAlert(shown.HasAlert && !shown.IsLocked, shown.IsQuiet);
        place.Lock.SetActive(shown.IsLocked);
    }
}
