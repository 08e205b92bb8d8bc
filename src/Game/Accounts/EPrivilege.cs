namespace Zarn.Accounts;

/// <summary>What a player may do unless moderation forbids it. The numbers are those of the league.</summary>
public enum EPrivilege
{
    AccessTextChat = 0,
    ContributeTextChat = 1,
    ContributeVoiceChat = 2,
    Leaderboards = 3,
    PersonaEdit = 4,
    AccessVoiceChat = 5,
    AccessGame = 6,
    SendPlayerReports = 7,
    Unknown = int.MaxValue,
}
