using System.Runtime.CompilerServices;
using Material.Icons;
using Zarn.SportsData;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Pictures;

namespace Zarn.Store.Cards;

/// <summary>Describes how a card is drawn.</summary>
public static class CardFaces
{
    /// <summary>The look of a card whose team this version doesn't know.</summary>
    private static readonly TeamLook _noTeam =
        new("", "", MaterialIconKind.Football, 0, Color.Rgb(0x44536F), Color.White, Color.Rgb(0xCAD3E5), Color.Rgb(0x1B2539), Color.Rgb(0xCAD3E5));

    /// <summary>The faces made so far, so that a card that scrolls into view again doesn't need a new one.</summary>
    private static readonly ConditionalWeakTable<CardValue, CardFace> _faces = [];

    /// <summary>The print of a card. In an event it also shows the jersey that the athlete wears there, and his salary.</summary>
    public static CardFace GetFace(this CardValue card, bool isOnTheRoad = false, double? salary = null) =>
        isOnTheRoad || salary is not null ? MakeFace(card, isOnTheRoad, salary) : _faces.GetValue(card, static card => MakeFace(card, isOnTheRoad: false, salary: null));

    private static CardFace MakeFace(CardValue card, bool isOnTheRoad, double? salary)
    {
        Ability? ability = card.Ability;
        return new CardFace
        {
            Kind = CardRarityTypeMap.Rarities[card.CardType].Kind,
            FirstName = card.FirstName,
            LastName = card.LastName,
            Number = card.Number,
            Athlete = new AthleteLook(GetPose(card.Position), card.ZarnId),
            Photo = card.ZarnId == Guid.Empty ? "" : $"{card.ZarnId}",
            Kit = new Kit(TeamsDatas.GetTeamDataById(card.Team)?.Look ?? _noTeam, isOnTheRoad),
            Position = CardLocalizationHelper.GetShortPosition(card.Position),
            PositionName = CardLocalizationHelper.GetPosition(card.Position),
            AbilityIcon = ModifiersDatas.GetIcon(ability?.Name),
            Bonus = (int)Math.Round(100 * (ability?.Value ?? 0)),
            BonusText = ability is null ? default : CardLocalizationHelper.GetPointsFrom(ability.Name),
            Level = Math.Max(card.Level, 1),
            Salary = salary,
            Locked = card.IsLocked,
        };
    }

    /// <summary>The athlete of a card in a circle.</summary>
    public static Headshot GetPortrait(this CardValue card, float size)
    {
        Headshot portrait = new(size);
        portrait.Show(card.ZarnId, card.GetFace().Kit, card.Number, GetPose(card.Position));
        return portrait;
    }

    /// <summary>The pose in which athletes of a position are drawn.</summary>
    public static AthletePose GetPose(CardPosition position) => position switch
    {
        CardPosition.QB => AthletePose.QB,
        CardPosition.RB => AthletePose.RB,
        CardPosition.WR => AthletePose.WR,
        CardPosition.TE => AthletePose.TE,
        CardPosition.K => AthletePose.K,
        _ => AthletePose.Plain,
    };
}
