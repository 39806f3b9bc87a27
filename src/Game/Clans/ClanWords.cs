namespace WindingKeep.Clans;

/// <summary>The clan's description. The leader can edit it in place.</summary>
public sealed class ClanWords : Component
{
    InputField clanDes = null!;
    SceneObject changeClanDesBtn = null!, doneChangeDes = null!;
    string clanDesStr = "";

    protected override void OnWake()
    {
        clanDes = Object.AddTextInput(32, 4, 650, 94, Letters.Dark(34), ClanData.LongestWords);
        clanDes.SelectedChanged += OnSelected;
        clanDes.Submitted += static _ => PointerRouter.Instance.Selected = null;
        changeClanDesBtn = Object.AddBox("EditWords", 692, 2, 96, 96);
        changeClanDesBtn.AddIcon("Edit", 48, 48, 56);
        changeClanDesBtn.Add<Button>().OnClick(() => PointerRouter.Instance.Selected = clanDes.Object);
        doneChangeDes = Object.AddIconButton("Check", 692, 2, 96, 100, Tint.Green).Object;
        doneChangeDes.Name = "DoneWords";
        doneChangeDes.SetActive(false);
    }

    public void Show(string? words, bool isOwner)
    {
        clanDes.Interactable = isOwner;
        changeClanDesBtn.SetActive(isOwner && !clanDes.IsSelected);
        // Another member's change must not interrupt the leader's typing.
        if (!clanDes.IsSelected) clanDes.Text = clanDesStr = string.IsNullOrEmpty(words) ? Localization.Get("ClanDes") : words;
    }

    /// <summary>Shows or hides the buttons when the editing starts or ends. At its end a changed text is sent.</summary>
    void OnSelected(bool isWriting)
    {
        changeClanDesBtn.SetActive(!isWriting);
        doneChangeDes.SetActive(isWriting);
        if (isWriting || clanDes.Text == clanDesStr) return;
        clanDesStr = clanDes.Text;
        GameClient.Instance?.RequestChangeClanDes(clanDesStr);
    }
}
