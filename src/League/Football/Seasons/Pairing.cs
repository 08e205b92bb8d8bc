using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Two clubs that will meet, and where.</summary>
internal readonly record struct Pairing(Club Away, Club Home)
{
    public bool Has(Club club) => Away == club || Home == club;
}
