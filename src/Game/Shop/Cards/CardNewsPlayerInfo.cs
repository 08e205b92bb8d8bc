/*
 * Lays out the header that the fantasy and news panels put above their content: the portrait, and
 * beside it first name, last name with status, and a line of details. Everything is built once in
 * the constructor from the card; only AthleteStatus is also given the content manager.
 */
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.Shop.Cards;

/// <summary>The athlete of a card: portrait, name, position, number and team, and whether he can play.</summary>
internal sealed class CardNewsPlayerInfo : Row
{
    private const float PortraitSize = 176, BadgeHeight = 40;

    public CardNewsPlayerInfo(CardValue card, CardServices services)
    {
        Row about = new()
        {
            Gap = 16,
            Children = [new LocalizedText(TextData.Markup("[POSITION] · #[NUMBER] · [TEAM]")
                .With("[POSITION]", CardLocalizationHelper.GetShortPosition(card.Position)).With("[NUMBER]", TextData.Literal(card.Number))
                .With("[TEAM]", TextData.Literal(TeamsDatas.GetTeamDataById(card.Team)?.FullName ?? "")), TextStyle.Body, Palette.TextDiamond2) { Grow = 1 }],
        };
        // Inserted at 0 so that the badge stands before the text. Free agents get no badge, and
        // the rarity map isn't asked about them.
        if (card.CardType != CardRarity.FreeAgent)
            about.Children.Insert(0, new RarityBadge(CardRarityTypeMap.Rarities[card.CardType].Kind, BadgeHeight));
        Padding = new Insets(ListRow.SideMargin, 0);
        Gap = 36;
        Children =
        [
            card.GetPortrait(PortraitSize),
            new Column
            {
                Grow = 1,
                Gap = 24,
                Children =
                [
                    new LocalizedText(TextData.Literal(card.FirstName), TextStyle.Body, Palette.TextDiamond2),
                    new Row { Gap = 24, Children = [new LocalizedText(TextData.Literal(card.LastName), TextStyle.Title) { Grow = 1 }, new AthleteStatus(card, services.Content)] },
                    about,
                ],
            },
        ];
    }
}
