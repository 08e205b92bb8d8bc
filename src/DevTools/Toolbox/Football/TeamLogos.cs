using System.Diagnostics.CodeAnalysis;
using Material.Icons;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Toolbox.Football;

/// <summary>Which emblem a team wears where. Some may have others at home, on the road, on white, or on packs.</summary>
/// <param name="games">Those of the season, which tell who is at home.</param>
/// <param name="exceptions">The other emblems of the teams that have any.</param>
public sealed class TeamLogos(GameplayScheduleManager games, ILookup<TeamId, LogoExceptionData> exceptions)
{
    /// <summary>Whether the team is the home side of the game; false for a game that isn't known.</summary>
    public bool IsHomeTeam(GameId gameId, TeamId teamId) => games.GetGameplayScheduleForGameId(gameId)?.HomeTeam == teamId;

    public bool HasSpriteException(TeamData team) => exceptions.Contains(team.TeamId);

    public bool HasWhiteBgLogoException(TeamData team) => TryGetExceptionData(team, ExceptionType.WhiteBgException, out _);

    public bool HasPackException(TeamData team) => TryGetExceptionData(team, ExceptionType.PackException, out _);

    public bool HasHomeLogoException(GameId gameId, TeamData team) =>
        IsHomeTeam(gameId, team.TeamId) && TryGetExceptionData(team, ExceptionType.HomeException, out _);

    public bool HasAwayLogoException(GameId gameId, TeamData team) =>
        !IsHomeTeam(gameId, team.TeamId) && TryGetExceptionData(team, ExceptionType.AwayException, out _);

    public bool TryGetExceptionData(TeamData team, ExceptionType type, [NotNullWhen(true)] out LogoExceptionData? found)
    {
        found = exceptions[team.TeamId].FirstOrDefault(one => one.Type == type);
        return found is not null;
    }

    /// <summary>The team's other emblem for a place, or its usual one where it has others, but not for there; absent where it has no others at all.</summary>
    public MaterialIconKind? GetTeamLogoWithExceptionHandling(TeamData team, ExceptionType type, LogoType size)
    {
        if (!HasSpriteException(team))
            return null;
        return TryGetExceptionData(team, type, out LogoExceptionData? found) ? GetLogoSpriteForException(size, found) : GetDefaultTeamLogoBySize(team, size);
    }

    /// <summary>The first of the team's other emblems, whatever it is for; absent where it has none.</summary>
    public MaterialIconKind? GetTeamLogoWithExceptionHandling(TeamData team, LogoType size) =>
        exceptions[team.TeamId].FirstOrDefault() is { } first ? GetLogoSpriteForException(size, first) : null;

    public static MaterialIconKind? GetLogoSpriteForException(LogoType size, LogoExceptionData data) => size switch
    {
        LogoType.Small => data.Small,
        LogoType.Medium => data.Medium,
        LogoType.Pack => data.Pack,
        LogoType.PackException => data.PackException,
        _ => Invalid(),
    };

    /// <summary>The usual emblem, which is the same in every size.</summary>
    public static MaterialIconKind? GetDefaultTeamLogoBySize(TeamData team, LogoType size) =>
        size is LogoType.Small or LogoType.Medium or LogoType.Pack ? team.Emblem : Invalid();

    private static MaterialIconKind? Invalid()
    {
        Logger.WarningAll(LogCategory.LogoException, "Invalid logo sprite");
        return null;
    }
}

/// <summary>What a team wears in place of its usual emblem.</summary>
public sealed record LogoExceptionData(
    ExceptionType Type, MaterialIconKind Small, MaterialIconKind Medium, MaterialIconKind? Pack = null, MaterialIconKind? PackException = null);

/// <summary>Where another emblem belongs.</summary>
public enum ExceptionType
{
    AwayException = 0,
    HomeException = 1,
    WhiteBgException = 2,
    PackException = 3,
}

/// <summary>How large an emblem is wanted, and on what.</summary>
public enum LogoType
{
    Small = 0,
    Medium = 1,
    Pack = 2,
    PackException = 3,
}
