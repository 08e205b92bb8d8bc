using Material.Icons;
using Zarn.Storage;
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>A popup that explains once on each device what clubs are good for.</summary>
internal static class ClanBenefits
{
    private const string Key = "Club-Benefits";
    private const float PennantGap = 20, PennantHeight = 112, LineGap = 36, IconGap = 28, IconSize = 48;

    private static readonly PennantLook[] _examples =
    [
        new("pizza", PennantCatalog.Cloths[0][0]), new("snail", PennantCatalog.Cloths[2][2]), new("shark", PennantCatalog.Cloths[5][1]),
        new("robot", PennantCatalog.Cloths[4][1]), new("caravan", PennantCatalog.Cloths[1][1]),
    ];

    /// <summary>Whether the popup was shown on this device.</summary>
    public static bool AreKnown => LiteLocalStorageManager.GetInt(Key) != 0;

    /// <summary>Shows the popup, whose buttons lead to a club.</summary>
    /// <param name="owner">The element that opens it.</param>
    /// <param name="find">Shows clubs to join.</param>
    /// <param name="create">Opens the form to found one.</param>
    public static void Open(Element owner, Action find, Action create)
    {
        GenericModalPopup popup = new GenericModalPopup(Texts.Club_Benefits_Title)
        {
            Picture = new Row { Gap = PennantGap, Children = [.. _examples.Select(static look => new Pennant(look, PennantHeight))] },
            Content = new Column
            {
                Gap = LineGap,
                Children =
                [
                    Line(MaterialIconKind.TreasureChest, Texts.Club_Benefits_Chest), Line(MaterialIconKind.MessageText, Texts.Club_Benefits_Chat),
                    Line(MaterialIconKind.Podium, Texts.Club_Benefits_Ranking),
                ],
            },
        }.AddConfirmAction(Texts.Club_Find, find).AddOtherAction(Texts.Club_CreateAClub, create).AddCancelAction(Texts.Button_NotNow);
        popup.Closed += static () => LiteLocalStorageManager.SaveInt(Key, 1);
        popup.Open(owner);
    }

    private static Row Line(MaterialIconKind icon, TextData text) =>
        new() { Gap = IconGap, Children = [new Icon(icon, Palette.TextDiamond3, IconSize), new LocalizedText(text, TextStyle.Body) { Grow = 1, MaxLines = 2 }] };
}
