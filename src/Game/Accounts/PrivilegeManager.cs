using System.Collections.Frozen;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>Keeps the league's last answer on what the player may do.</summary>
public sealed class PrivilegeManager(OnlineSDK online) : IOnlineManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Privilege, FeaturePrivilegeCode.Fetch, LogCategory.Privilege) { FailureLevel = LogLevel.Warning };

    private static readonly FrozenDictionary<EPrivilege, Guid> _ids = new Dictionary<EPrivilege, Guid>
    {
        [EPrivilege.AccessTextChat] = new("e85748fb-e718-4e29-969f-2db393ba9179"),
        [EPrivilege.ContributeTextChat] = new("6041651c-43a1-4a44-83a2-11e4cd039bd9"),
        [EPrivilege.ContributeVoiceChat] = new("79b2e5b4-bddd-4f1f-ab2a-66bf0d12a956"),
        [EPrivilege.Leaderboards] = new("a1f8579b-cd52-496c-a8ad-ff586e22dfe7"),
        [EPrivilege.PersonaEdit] = new("dcb789a4-d2d8-4d16-b394-0310572aee7f"),
        [EPrivilege.AccessVoiceChat] = new("079c9d6b-0d54-4186-93e4-df329b49cbe2"),
        [EPrivilege.AccessGame] = new("2c613c85-9bcc-4c2b-97c0-fe16743205d8"),
        [EPrivilege.SendPlayerReports] = new("99af8e0a-f340-4fe9-91fc-87562c320031"),
    }.ToFrozenDictionary();

    private static readonly FrozenDictionary<Guid, EPrivilege> _privileges = _ids.ToFrozenDictionary(static known => known.Value, static known => known.Key);

    /// <summary>The league's last answer, with names and reasons, by the ids of the privileges. Empty until there is one.</summary>
    public IReadOnlyDictionary<Guid, PrivilegeInfo> Privileges { get; private set; } = new Dictionary<Guid, PrivilegeInfo>();

    /// <summary>False also while the league hasn't answered yet.</summary>
    public bool HasPrivilege(EPrivilege privilege) =>
        Privileges.TryGetValue(ToPrivilegeId(privilege), out PrivilegeInfo? info) && info.IsGranted;

    /// <summary>The league's id of a privilege; empty for an unknown one.</summary>
    public static Guid ToPrivilegeId(EPrivilege privilege) => _ids.GetValueOrDefault(privilege);

    /// <summary>The privilege of an id, to understand those of <see cref="Privileges"/>.</summary>
    public static EPrivilege ToPrivilege(Guid privilegeId) => _privileges.GetValueOrDefault(privilegeId, EPrivilege.Unknown);

    /// <summary>Asks the league anew. After a failure the earlier answer stays in force.</summary>
    public async Task<OnlineAsyncResult> Fetch(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<Dictionary<Guid, PrivilegeInfo>> answer =
            await online.Send(online.Services.PlayerPrivileges.RequestPlayerPrivileges([.. _ids.Values]), _fetch, cancellationToken);
        if (answer.Failed)
            return answer.Error;
        Privileges = answer.Result;
        return OnlineAsyncResult.Done;
    }
}
