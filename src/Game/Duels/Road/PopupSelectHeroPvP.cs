/*
 * Builds a fixed column of three decks once in the template, then fills it in Init with the teams
 * handed to Create. A press on a deck asks the server to change the team, if it is another one,
 * and closes the popup. Teams count from 0 here but from 1 in choosenPack.
 */
namespace WindingKeep.Duels;

/// <summary>Lets the player choose which of the lent teams fights his duels. The present one is framed.</summary>
public sealed class PopupSelectHeroPvP : Popup<PopupSelectHeroPvP>
{
    const int Room = 3;
    const float FirstTop = 600, Step = 312;

    readonly DeckVisual[] _decks = new DeckVisual[Room];

    public static readonly Template Template = Define(static popup =>
    {
        popup.AddGround();
        popup.Object.AddLight(1000).Opacity = 0.8f;
        popup.Object.AddRibbon(Localization.Get("PopupSelectHeroPvP_Title"), 540, 430, 900, Tint.Purple, 1.4f, 68);
        var corner = popup.Object.AddBox("Corner", 0, 0, Canvas.Width, 400);
        corner.Add<ReadingOrder>();
        corner.AddIconButton("Close", 948, 250, 104, 112, Tint.Red, () => popup.OnCloseBtnClick(true), 58);
        for (var i = 0; i < Room; i++)
        {
            // Each button needs its own copy: the loop has one i for all turns, so every press
            // would otherwise report 3.
            var pack = i;
            popup._decks[i] = popup.Object.AddDeck(32, FirstTop + i * Step, () => popup.ChoosePackBtnClick(pack));
            popup._decks[i].Object.Name = $"Team{i}";
        }
    });

    public static PopupSelectHeroPvP Create(TowerPack[] packs) => Open(popup => popup.Init(packs));

    void Init(TowerPack[] packs)
    {
        for (var i = 0; i < Room; i++)
        {
            _decks[i].Object.SetActive(i < packs.Length);
            if (i < packs.Length) _decks[i].ShowDeck(packs[i].towerNames, packs[i].towerLevels);
            // Deck 0 is framed when choosenPack is 1. Without rewardTrophy the comparison is with
            // null, so no deck is framed.
            var isPresent = i + 1 == UserInfo.Current.rewardTrophy?.choosenPack;
            _decks[i].Team.Choose(isPresent);
            if (isPresent) _decks[i].Team.Face.AddSelection();
        }
    }

    /// <param name="pack">Counted from 0.</param>
    public void ChoosePackBtnClick(int pack)
    {
        // Pressing the present team sends nothing and only closes the popup.
        if (UserInfo.Current.rewardTrophy is { } road && road.choosenPack != pack + 1) GameClient.Instance!.RequestChoosePvPHero(pack, static () =>
        {
            if (PopupRankTrophy.Instance is null) PopupRankTrophy.Creat();
        });
        OnCloseBtnClick(true);
    }
}
