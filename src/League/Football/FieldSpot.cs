namespace Zarn.League.Football;

/// <summary>A place on the field as it is usually written: "DAL 34", or "midfield".</summary>
/// <param name="Territory">The team whose half it is; null at midfield.</param>
public readonly record struct FieldSpot(string? Territory, int YardLine)
{
    public static FieldSpot At(GameInfo game, Side attacking, int toEndZone) => toEndZone switch
    {
        Field.Midfield => new(null, Field.Midfield),
        > Field.Midfield => new(game.Team(attacking), Field.Length - toEndZone),
        _ => new(game.Team(attacking.Other()), toEndZone),
    };

    public override string ToString() => this switch
    {
        { Territory: null } => "midfield",
        { YardLine: 0 } => "the end zone",
        _ => $"the {Territory} {YardLine}",
    };
}
