using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;

namespace Zarn.EventScreens.Registration;

/// <summary>A row of the list from which the player chooses cards for a line-up.</summary>
internal sealed class CardEntry : Column
{
    private readonly AthleteRow _row;
    private readonly LocalizedText _team = new(TextStyle.Label, Palette.TextDiamond3);
    private readonly Row _heading;
    private CardDetails? _details;

    /// <param name="pressed">Called with the card that was pressed, and the element that shows it.</param>
    /// <param name="held">Called with the card that was held down, to show more of it.</param>
    public CardEntry(Action<CardDetails, Card> pressed, Action<CardDetails> held)
    {
        // The row itself is silent: putting a card into a slot has its own sound, and so has a refusal.
        _row = new AthleteRow { HasLine = true, Sound = "", Press = () => pressed(_details!, _row!.Card), Held = () => held(_details!) };
        _heading = new Row { Padding = new Insets(ListRow.SideMargin, 40, ListRow.SideMargin, 16), Children = [_team] };
        Place = Place.Top();
        Children = [_heading, _row];
    }

    /// <summary>Chooses the card as if it was pressed.</summary>
    internal void Press() => _row.Press!();

    /// <summary>Shows a card of the list.</summary>
    /// <param name="zarnEvent">The event of the line-up.</param>
    /// <param name="cards">The list.</param>
    /// <param name="index">The card's index in the list.</param>
    /// <param name="isInUse">Whether it is in the line-up.</param>
    /// <param name="isAvailable">Whether it is there or can be chosen.</param>
    /// <param name="trouble">A mark if its athlete may not be able to play.</param>
    public void Show(ZarnEvent zarnEvent, CardSelection cards, int index, bool isInUse, bool isAvailable, CardMark? trouble)
    {
        CardDetails details = _details = cards.Shown[index];
        _row.Subject = details;
        CardValue card = details.Card;
        PlayerInfoProjection? projection = cards.GetProjection(details);
        TextData team = TextData.Literal(TeamsDatas.GetTeamDataById(card.Team)?.TeamName ?? "");
        _heading.Active = cards.IsFirstOfTeam(index);
        _team.TextData = team;
        _row.Show(new AthleteLine
        {
            Face = zarnEvent.GetFace(card),
            Name = card.ShortNameText(),
            // When the list shows only one position, the row needn't repeat it.
            Detail = (cards.Position == CardPosition.None ? card.PositionText() : TextData.Literal($"#{card.Number}")).Before(team),
            Bonus = card.Ability is { } ability ? Texts.Modifier_Bonus(TextData.Value((int)Math.Round(100 * ability.Value))) : default,
            Salary = NumberLocalizationHelper.FormatCurrency(details.Salary),
            Points = EventTexts.Points(projection?.ProjectedPoint),
            Note = projection is null ? default : NumberLocalizationHelper.FormatPosition(projection.ProjectedRanking),
            IsInUse = isInUse,
            IsAvailable = isAvailable,
            Mark = trouble,
        });
    }
}
