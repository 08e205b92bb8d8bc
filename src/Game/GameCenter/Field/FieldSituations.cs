/*
 * Converts the plays of a game into one FieldSituation and keeps no state between calls. Of is the
 * way in: it sends the last play and the earlier ones through LinesOf, which makes one FieldLine
 * per curve. The scrimmage line, first down, red zone and ball holder come from the last play
 * alone.
 */
using Material.Icons;
using Zarn.SportsData;
using Zarn.UI.Football;

namespace Zarn.GameCenter.Field;

/// <summary>Turns plays into what the field draws.</summary>
internal static class FieldSituations
{
    // These colours are the same in the light look, because the grass is too.
    private static readonly Color _points = Color.Rgb(0x3FD68B), _loss = Color.Rgb(0xFF6B7A), _turnover = Color.Rgb(0xFFB066), _foul = Color.Rgb(0xFFE14D), _line = Color.Rgb(0x4FA8FF), _void = Color.Rgb(0xA3B0CA);

    public static FieldSituation Of(PlaysOnField plays, TeamId home, TeamId away)
    {
        InfosLastPlay last = plays.Last;
        // RedZone names the goal line under attack: 0, the visitors', when the home team has the
        // ball next, otherwise 1, and null outside the red zone. Holder is null too if its team
        // has no data.
        return new FieldSituation
        {
            Last = LinesOf(last),
            Earlier = [.. plays.Earlier.Select(LinesOf)],
            Scrimmage = last.ScrimmageLine,
            FirstDown = last.FirstDownLine,
            RedZone = last.NextInfos.IsRedZone ? last.NextInfos.TeamNext == home ? 0 : 1 : null,
            Holder = last.BallHolder is { } holder && TeamsDatas.GetTeamDataById(holder.Team)?.Look is { } team
                ? (new Kit(team, OnTheRoad: holder.Team == away), holder.Point)
                : null,
        };
    }

    /// <summary>
    /// Ball is the default of Curve.Icon, so a curve that sets no icon ends in a football; only
    /// None leaves the end bare.
    /// </summary>
    private static MaterialIconKind? ShapeOf(IconType icon) => icon switch
    {
        IconType.Fumble => MaterialIconKind.HandBackRightOff,
        IconType.Safety => MaterialIconKind.Shield,
        IconType.Fail => MaterialIconKind.CloseThick,
        IconType.Interception => MaterialIconKind.ArrowULeftTop,
        IconType.Blocked => MaterialIconKind.HandFrontRight,
        IconType.None => null,
        _ => MaterialIconKind.Football,
    };

    /// <summary>The icons that stay for the next plays: without them an incomplete pass would look like a catch.</summary>
    private static MaterialIconKind? PastShapeOf(IconType icon) => icon switch
    {
        IconType.Fumble or IconType.Interception => ShapeOf(IconType.Fumble),
        IconType.Fail => ShapeOf(IconType.Fail),
        _ => null,
    };

    /// <summary>
    /// Runs and passes share the solid stroke and differ only by Height. White falls through to
    /// chalk. An interception gets the turning arrow as Icon, but the fumble's hand as PastIcon.
    /// </summary>
    private static FieldLine[] LinesOf(InfosLastPlay play) => [.. play.Curves.Select(static curve => new FieldLine(curve.StartPoint, curve.EndPoint)
    {
        Height = curve.Height,
        Stroke = curve.Type switch
        {
            CurveType.Dotted => FieldStroke.Dotted,
            CurveType.Penalty => FieldStroke.Dashed,
            CurveType.Arrow => FieldStroke.Arrow,
            CurveType.TimeOut or CurveType.TwoMinWarning => FieldStroke.Bar,
            _ => FieldStroke.Solid,
        },
        Color = curve.Color switch
        {
            CurveColor.Green => _points,
            CurveColor.Red => _loss,
            CurveColor.Orange => _turnover,
            CurveColor.Yellow => _foul,
            CurveColor.Blue => _line,
            CurveColor.Grey => _void,
            _ => Palette.Chalk,
        },
        Icon = ShapeOf(curve.Icon),
        PastIcon = PastShapeOf(curve.Icon),
    })];
}
