using System.Diagnostics.CodeAnalysis;
using Material.Icons;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Toolbox.Football;

/// <summary>The teams' emblems. Some teams have other ones for away games, on white, or on packs.</summary>
/// <param name="games">The season's games, which say who is the home team.</param>
/// <param name="exceptions">The other emblems of the teams that have any.</param>
public sealed class TeamLogos(GameplayScheduleManager games, ILookup<TeamId, LogoExceptionData> exceptions)
{
    /// <summary>Whether the team plays the game at home; false for unknown games.</summary>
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

    /// <summary>
    /// The team's emblem for a purpose: the other one, if there is one for it, else the usual one. Null for teams without other
    /// emblems.
    /// </summary>
    public MaterialIconKind? GetTeamLogoWithExceptionHandling(TeamData team, ExceptionType type, LogoType size)
    {
        if (!HasSpriteException(team))
            return null;
        return TryGetExceptionData(team, type, out LogoExceptionData? found) ? GetLogoSpriteForException(size, found) : GetDefaultTeamLogoBySize(team, size);
    }

    /// <summary>The team's first other emblem; null when it has none.</summary>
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

    /// <summary>The team's usual emblem, which is the same in all sizes.</summary>
    public static MaterialIconKind? GetDefaultTeamLogoBySize(TeamData team, LogoType size) =>
        size is LogoType.Small or LogoType.Medium or LogoType.Pack ? team.Emblem : Invalid();

    private static MaterialIconKind? Invalid()
    {
        Logger.WarningAll(LogCategory.LogoException, "Invalid logo sprite");
        return null;
    }
}

/// <summary>An emblem that replaces the team's usual one.</summary>
public sealed record LogoExceptionData(
    ExceptionType Type, MaterialIconKind Small, MaterialIconKind Medium, MaterialIconKind? Pack = null, MaterialIconKind? PackException = null);

/// <summary>The purpose of another emblem.</summary>
public enum ExceptionType
{
    AwayException = 0,
    HomeException = 1,
    WhiteBgException = 2,
    PackException = 3,
}

/// <summary>The size and purpose of an emblem.</summary>
public enum LogoType
{
    Small = 0,
    Medium = 1,
    Pack = 2,
    PackException = 3,
}
