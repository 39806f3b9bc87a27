/*
 * Edits one chat message in a popup that starts from the chat's draft. Grow fits the field, its
 * row and the panel to the text, at the start and after each change. Sending and closing both end
 * in Leave, which hands the chat what is left of the text and then closes the popup.
 */
namespace WindingKeep.Clans;

/// <summary>A popup to write a chat message. Its field grows with the text.</summary>
public sealed class PopupInputFieldChat : Popup<PopupInputFieldChat>
{
    const float Width = 744, TextTop = 66, Margin = 32, LeastText = 160, Below = 34;

    PopupPanel panel = null!;
    SceneObject row = null!;
    InputField inputFieldMessage = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.panel = popup.AddPanel(Localization.Get("PopupInputFieldChat_Hint"), 300);
        popup.row = popup.panel.Content.AddRow(0, 0, Width, 290, Tint.Good);
        popup.row.AddText(UserInfo.Current.gamer?.displayName ?? "", Margin, 14, Width - 2 * Margin, 48, Letters.Strong(34) with { Colour = Ink.Gain, IsPlain = true });
        popup.inputFieldMessage = popup.row.AddTextInput(Margin, TextTop, Width - 2 * Margin, LeastText, Letters.Dark(38), ClanChatData.LongestText);
        popup.inputFieldMessage.Changed += _ => popup.Grow();
        popup.inputFieldMessage.Submitted += _ => popup.OnClickSendMessage();
        popup.panel.AddMainButton(Localization.Get("Btn_Send"), popup.OnClickSendMessage).Object.Name = "SendWords";
    });

    public static PopupInputFieldChat Create(string lastInput)
    {
        var popup = Open();
        popup.inputFieldMessage.Text = lastInput;
        // Fits the popup to a long draft at once, without relying on the Changed event.
        popup.Grow();
        PointerRouter.Instance.Selected = popup.inputFieldMessage.Object;
        return popup;
    }

    void Grow()
    {
        // A text 200.3 high gives a field of 201 + 4 = 205, a row of 66 + 205 + 34 = 305 and a
        // panel of 315. Short texts keep the field at 160.
        var height = MathF.Max(LeastText, MathF.Ceiling(inputFieldMessage.Label.PreferredHeight) + 4);
        inputFieldMessage.Object.PutAt(Margin, TextTop, Width - 2 * Margin, height);
        row.PutAt(0, 0, Width, TextTop + height + Below);
        panel.ContentHeight = TextTop + height + Below + 10;
    }

    public void OnClickSendMessage()
    {
        // With an empty field nothing is sent, but the popup closes all the same.
        if (inputFieldMessage.Text.Length > 0) PopupClan.Instance?.OnClickSendMessage(inputFieldMessage.Text);
        Leave("");
    }

    /// <summary>Keeps the text as a draft in the chat. A press on the chat's send button, which lies below this popup, sends it instead.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        if (playSound && PopupClan.Instance?.groupChat.IsOnSend(World.Input.Position) == true) OnClickSendMessage();
        else Leave(inputFieldMessage.Text);
    }

    void Leave(string rest)
    {
        PopupClan.Instance?.groupChat.KeepInput(rest);
        // Calls the base method because this class's own override would lead back into Leave
        // without end.
        base.OnCloseBtnClick(false);
    }
}
