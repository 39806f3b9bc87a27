/*
 * Lets the player set a quantity with two buttons or by typing, and reports the result through
 * onConfirmed or onCancel. All changes go through UpdateQuantity, which redraws the reward, the
 * price and the buttons and writes the number back into the input field. Create doesn't take the
 * callbacks, so the caller sets them on the popup it returns.
 */
namespace WindingKeep.Events;

/// <summary>Asks how many of a prize to exchange. The reward and the price change with the number.</summary>
public sealed class PopupConfirmExchangeVP : Popup<PopupConfirmExchangeVP>
{
    const float Height = 560, Middle = 372, TileSize = 240;

    RewardChung reward = [];
    ItemChung item = null!;
    InputField inputQuantity = null!;
    Label lbStock = null!;
    KitButton minus = null!, plus = null!, confirm = null!;
    string vpName = "";
    /// <summary>
    /// mQuantity starts at 0, so the first quantity of 1 or more counts as a change and fills the
    /// popup.
    /// </summary>
    int mQuantity, mPrice, mStock;

    public Action<int>? onConfirmed { get; set; }
    public Action? onCancel { get; set; }

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var panel = this.AddPanel(Localization.Get("Event_Exchange"), Height, ribbon: Tint.Purple);
        var content = panel.Content;
        content.AddPicture("ui/rays", Middle, 150, 620, parts: "glow").Opacity = 0.8f;
        item = content.AddTile("", "", Middle - TileSize / 2, 16, TileSize).Object.Add<ItemChung>();
        minus = content.AddIconButton("Minus", 132, 318, 112, 120, Tint.Blue, OnBtnMinusClick);
        inputQuantity = content.AddInput("", 260, 322, 224, 6);
        inputQuantity.Label.Style = Letters.Strong(56, TextAlign.Centre) with { IsPlain = true };
        inputQuantity.Allows = static letter => letter.Value is >= '0' and <= '9';
        inputQuantity.Changed += OnInputChangeValue;
        plus = content.AddIconButton("Plus", 500, 318, 112, 120, Tint.Blue, OnBtnPlusClick);
        lbStock = content.AddText("", Middle - 200, 452, 400, 56, Letters.Soft(38, TextAlign.Centre));
        confirm = panel.AddMainButton("", OnConfirmClick, Tint.Yellow);
        (minus.Object.Name, plus.Object.Name, confirm.Object.Name) = ("OneFewer", "OneMore", "ConfirmSwap");
    }

    public static PopupConfirmExchangeVP Create(RewardChung reward, int quantity, int stock, string vpName, int price) =>
        Open(popup => popup.Init(reward, quantity, stock, vpName, price));

    void Init(RewardChung promised, int quantity, int stock, string currency, int price)
    {
        (reward, mStock, vpName, mPrice) = (promised, stock, currency, price);
        lbStock.Text = Localization.Format("LabelMaxQuantity", stock);
        UpdateQuantity(quantity);
    }

    public void UpdateQuantity(int quantity)
    {
        // Reward, price and buttons depend on nothing else that changes while the popup is open,
        // so an equal quantity needs no redraw.
        if (quantity != mQuantity)
        {
            mQuantity = quantity;
            foreach (var (code, count) in reward) item.SetItem(code, count, quantity);
            // Widened before multiplying: 50,000 pieces at 50,000 each make 2.5 billion, more than
            // an int holds.
            var price = (long)mPrice * quantity;
            confirm.ShowPrice(vpName, price, UserInfo.Current.GetVPQuantity(vpName) >= price);
            (minus.Interactable, plus.Interactable) = (quantity > 1, quantity < mStock);
        }
        // Written even when the quantity is unchanged. With 20 in stock and 20 chosen, typing 999
        // is clamped to 20 again, and the field still has to be corrected.
        inputQuantity.Text = quantity.ToString();
    }

    /// <summary>Ignores text that isn't a number.</summary>
    void OnInputChangeValue(string text)
    {
        // Typing 0 gives 1, and a number above the stock gives the stock. The inner Max keeps the
        // upper bound at 1 or more, because Math.Clamp throws when the bounds are reversed. Empty
        // text, or a number too large for an int, leaves the quantity as it was.
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var typed)) UpdateQuantity(Math.Clamp(typed, 1, Math.Max(1, mStock)));
    }

    void OnBtnPlusClick()
    {
        if (mQuantity < mStock) UpdateQuantity(mQuantity + 1);
    }

    void OnBtnMinusClick()
    {
        if (mQuantity >= 2) UpdateQuantity(mQuantity - 1);
    }

    public void OnConfirmClick()
    {
        // Calls the base method because the override below would ask for the closing sound. The
        // popup is closed before the callback runs, so whatever the callback opens comes after it.
        base.OnCloseBtnClick(false);
        onConfirmed?.Invoke(mQuantity);
    }

    /// <summary>Ignores the back key while a modal popup is open, such as the tutorial that leads here.</summary>
    public override void OnBackBtnClick()
    {
        if (!PopupManager.instance!.activePopups.Any(static other => other.isModal)) OnCloseBtnClick(true);
    }

    /// <summary>Always closes with a sound. In other popups the parameter decides about that.</summary>
    /// <param name="isCancelled">False when the popup only makes way for another place. Nobody is told then.</param>
    public override void OnCloseBtnClick(bool isCancelled)
    {
        base.OnCloseBtnClick(true);
        if (isCancelled) onCancel?.Invoke();
    }
}
