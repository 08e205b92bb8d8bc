using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Lineups;

namespace Zarn.EventScreens.Registration;

/// <summary>A card in the list of the registration.</summary>
internal sealed class CardEntry : Column
{
    private readonly AthleteRow _row;
    private CardDetails? _details;

    /// <param name="pressed">Told which card was pressed.</param>
    /// <param name="held">Told which card the player wants to know more of.</param>
    public CardEntry(Action<CardDetails> pressed, Action<CardDetails> held)
    {
        // A card that takes its slot has a sound of its own, and so has the refusal.
        _row = new AthleteRow { HasLine = true, Sound = "", Press = () => pressed(_details!), Held = () => held(_details!) };
        Place = Place.Top();
        Children = [_row];
    }

    /// <summary>Shows a card.</summary>
    public void Show(ZarnEvent zarnEvent, CardDetails details, PlayerInfoProjection? projection, bool isInUse)
    {
        _details = details;
        CardValue card = details.Card;
        string club = TeamsDatas.GetTeamDataById(card.Team)?.TeamName ?? "";
        _row.Show(new AthleteLine
        {
            Face = zarnEvent.GetFace(card),
            Name = card.ShortNameText(),
            Detail = TextData.Literal($"#{card.Number} · {club}"),
            Bonus = card.Ability is { } ability ? Texts.Modifier_Bonus(TextData.Value((int)Math.Round(100 * ability.Value))) : default,
            Salary = NumberLocalizationHelper.FormatCurrency(details.Salary),
            Points = EventTexts.Points(projection?.ProjectedPoint),
            Note = projection is null ? default : NumberLocalizationHelper.FormatPosition(projection.ProjectedRanking),
            IsInUse = isInUse,
            IsAvailable = !details.IsInOtherLineup,
        });
    }
}
