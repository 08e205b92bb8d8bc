/*
 * Sends the player's club requests to the league and brings the known club into line with the
 * answers. Reading a club, a search page or a code goes straight through _online, while changes
 * run as errands: founding and joining by code through Enter, the captain's actions through Lead.
 * Checks against _clan come first and end in Refuse, without a request. The known club changes
 * only after a success, inside After. Fetched clubs and codes are cached per club id, so code that
 * learns something newer must revoke the entry.
 */
using System.Runtime.CompilerServices;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Clans;

// Finds, founds, changes and deletes clubs, and handles the codes to join them.
internal sealed partial class ClanManager
{
    private static readonly OnlineCall _fetch = Call(FeatureClanCode.GetClanById) with { Retry = RetryConfig.ClanFetch };
    private static readonly OnlineCall _search = Call(FeatureClanCode.SearchClans) with { Retry = RetryConfig.ClanSearch, FailureLevel = LogLevel.Error };
    private static readonly OnlineCall _create = Call(FeatureClanCode.CreateClan) with { Key = "clan_create" };
    private static readonly OnlineCall _update = Call(FeatureClanCode.UpdateClan) with { Key = "update_clan" };
    /// <summary>
    /// Differs from _update only in the step under which failures are reported. Static fields are
    /// initialised in the order of the text, so this one must stay below _update.
    /// </summary>
    private static readonly OnlineCall _changeOwner = _update with { Step = FeatureClanCode.ChangeOwner };
    private static readonly OnlineCall _delete = Call(FeatureClanCode.DeleteClan) with { Key = "clan_delete" };
    private static readonly OnlineCall _useCode = Call(FeatureClanCode.GenericError);

    /// <summary>Sends edits one after the other: each holds the whole form, so it must include the edits before it.</summary>
    private readonly InTurn _editing = new();

    private string Url => $"{_online.Urls.Service(1, "clans")}/clans";

    public async Task<OnlineAsyncResult<ClanBase>> GetClanById(Guid clanId, CancellationToken cancellationToken) =>
        await _online.Send<ClanBase>(ZarnHttpRequest.Get($"{Url}/{clanId}"), _fetch with { Cache = CacheOf(clanId) }, cancellationToken);

    public async Task<OnlineAsyncResult<List<ClanBase>>> SearchClans(
        int page, int pageSize, string namePattern, ClanPrivacyType? privacy, CancellationToken cancellationToken)
    {
        // An empty pattern leaves the parameter out. Escaping keeps a character such as "&" in a
        // name from starting another parameter.
        string name = namePattern.Length > 0 ? $"&name={Uri.EscapeDataString(namePattern)}" : "";
        string access = privacy is { } wanted ? $"&privacy={wanted}" : "";
        // Pages count from 1: page 3 with 20 clubs a page gives offset 20 * (3 - 1) = 40. Page 0
        // would give a negative offset.
        OnlineAsyncResult<ClanSearchResultModel> found = await _online.Send<ClanSearchResultModel>(
            ZarnHttpRequest.Get($"{Url}?pageSize={pageSize}&offset={pageSize * (page - 1)}{name}{access}"), _search, cancellationToken);
        if (found.Failed)
            return found.Error;
        // Clubs that were cached one by one are older than this answer.
        found.Result.Clans.ForEach(clan => _cache.RevokeCache(CacheOf(clan.Id)));
        return found.Result.Clans;
    }

    public Task<OnlineAsyncResult<OwnClan>> CreateClan(ClanForm form)
    {
        if (string.IsNullOrWhiteSpace(form.Name))
            return Refuse<OwnClan>(FeatureClanCode.CreateClanNameMissing, (int)CustomErrorClanCode.ClanNameRequired);
        if (_clan.Value.IsMember)
            return Refuse<OwnClan>(FeatureClanCode.CreateClanAlreadyInClan, (int)CustomErrorClanCode.AlreadyClanMember);
        // No club id exists before the answer, so the errand is filed under the player's own id.
        return Enter([_online.ProfileId], ClanNewsKind.ChangeOwner, async errand =>
        {
            // LookForClan is handed over for the case that the club was founded but the answer got
            // lost.
            OnlineAsyncResult<ClanData> created = await errand.Send<ClanData>(ZarnHttpRequest.Post(Url, form), _create, LookForClan).Explain(ClanRefusals.Creating);
            if (created.Failed)
                return created.Error;
            Track(created.Result, "create", $"{created.Result.OwnerId}");
            return After(() => Become(OwnClan.Of(created.Result)));
        });
    }

    /// <summary>
    /// The captain is read from the known club when the edit gets its turn, so an update that
    /// waited behind a handover keeps the new captain. The fresh Guid gives each update its own set
    /// of ids.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> UpdateClan(ClanForm form) => string.IsNullOrWhiteSpace(form.Name)
        ? Refuse<OwnClan>(FeatureClanCode.UpdateClanNameMissing)
        : Lead(FeatureClanCode.UpdateClanNoClan, FeatureClanCode.UpdateClanNotOwner, [Guid.NewGuid()], (errand, _) =>
            Edit(errand, static clan => clan.OwnerId, _ => form, _update, ClanRefusals.Updating));

    public Task<OnlineAsyncResult<OwnClan>> ChangeOwner(Guid newOwner) => Lead(FeatureClanCode.ChangeOwnerNoClan, FeatureClanCode.ChangeOwnerNotOwner, [newOwner], async (errand, clan) =>
    {
        // ClanForm.Of is called only when the edit gets its turn, so the handover carries the
        // values of an update that went before it.
        OnlineAsyncResult<OwnClan> changed = await Edit(errand, _ => newOwner, ClanForm.Of, _changeOwner, ClanRefusals.HandingOver);
        // Only the new captain gets a notice. It isn't awaited, so a slow notice doesn't hold up
        // the result.
        if (changed.IsSuccess)
            Background.Observe(Tell(OwnerChanged, clan, newOwner));
        return changed;
    });

    public Task<OnlineAsyncResult<OwnClan>> DeleteClan() => Lead(FeatureClanCode.DeleteClanNoClan, FeatureClanCode.DeleteClanNotOwner, [], async (errand, clan) =>
    {
        OnlineAsyncResult<EmptyResult> deleted = await errand.Send<EmptyResult>(ZarnHttpRequest.Delete($"{Url}/{clan.Id}"), _delete).Explain(ClanRefusals.Deleting);
        if (deleted.Failed)
            return deleted.Error;
        TrackEnd(clan);
        // The recipients come from the club as it was when the errand began, so they don't depend
        // on the known club, which LoseClan changes next. The captain is left out.
        Background.Observe(Tell(Deleted, clan, [.. clan.Members.Select(static member => member.ProfileId).Where(member => member != clan.OwnerId)]));
        return After(() => LoseClan(clan.Id));
    });

    public async Task<OnlineAsyncResult<ClanCode>> RetrieveClanCode(CancellationToken cancellationToken)
    {
        if (_clan.Value.Clan is not { } clan)
            return await Refuse<ClanCode>(FeatureClanCode.ClanCodeNotMember);
        // Asks at most twice. A code that ends exactly now counts as run out; the second answer is
        // returned as it is, even if it is a failure.
        OnlineAsyncResult<ClanCode> code = await Ask();
        // The cached code may have run out.
        if (code.IsSuccess && code.Result.ExpiresAt <= _clock.UtcNow)
        {
            _cache.RevokeCache(CacheOfCode(clan.Id));
            code = await Ask();
        }
        return code;

        Task<OnlineAsyncResult<ClanCode>> Ask() =>
            _online.Send<ClanCode>(ZarnHttpRequest.Get(CodeUrl(clan)), _useCode with { Cache = CacheOfCode(clan.Id) }, cancellationToken).Explain(ClanRefusals.UsingCode);
    }

    public Task<OnlineAsyncResult<ClanCode>> GenerateClanCode() => _clan.Value.Clan is not { } clan
        ? Refuse<ClanCode>(FeatureClanCode.ClanCodeNotMember)
        : _errands.Run([clan.Id], async errand =>
        {
            OnlineAsyncResult<ClanCode> made = await errand.Send<ClanCode>(ZarnHttpRequest.Post(CodeUrl(clan), JsonHelper.Empty), _useCode).Explain(ClanRefusals.UsingCode);
            // Revoked after the request, since a reading made meanwhile could have cached the old
            // code again, and also after a failure, since a lost answer may hide a new code.
            _cache.RevokeCache(CacheOfCode(clan.Id));
            return made;
        });

    /// <summary>
    /// The club behind a code is unknown until the answer comes, so this errand too is filed under
    /// the player's id.
    /// </summary>
    public Task<OnlineAsyncResult<OwnClan>> ValidateClanCode(string clanCode) => _clan.Value.IsMember
        ? Refuse<OwnClan>(FeatureClanCode.ClanCodeAlreadyInClan)
        : Enter([_online.ProfileId], ClanNewsKind.LetIn, async errand =>
        {
            // Escaping keeps a typed "/" or "?" from changing the path.
            ZarnHttpRequest request = ZarnHttpRequest.Post($"{_online.Urls.Service(1, "clans")}/clubCodes/{Uri.EscapeDataString(clanCode)}", JsonHelper.Empty);
            OnlineAsyncResult<ClanData> joined = await errand.Send<ClanData>(request, _useCode, LookForClan).Explain(ClanRefusals.UsingCode);
            if (joined.Failed)
                return joined.Error;
            return After(() => Become(OwnClan.Of(joined.Result)));
        });

    private static OnlineCall Call(FeatureClanCode step) => new(FeatureCode.Clan, step, LogCategory.Clans) { FailureLevel = LogLevel.Warning };

    private static OnlineCache CacheOf(Guid clan) => new(ECacheName.ClanFetch) { ExtraId = $"{clan}" };

    private static OnlineCache CacheOfCode(Guid clan) => new(ECacheName.ClanClubCode) { ExtraId = $"{clan}" };

    private string CodeUrl(ClanData clan) => $"{Url}/{clan.Id}/clubCode";

    /// <summary>Sends the club's whole form and its captain.</summary>
    private Task<OnlineAsyncResult<OwnClan>> Edit(
        Errand errand, Func<ClanData, Guid> owner, Func<ClanData, ClanForm> form, OnlineCall call, IReadOnlyDictionary<int, FeatureClanCode> refusals) =>
        _editing.Run(errand, async () =>
        {
            // The club is read again here, not taken from the caller, because edits that ran while
            // this one waited may have changed it, or the player may have lost it.
            if (_clan.Value.Clan is not { } clan)
                return await Refuse<OwnClan>(FeatureClanCode.UpdateClanNoClan);
            ClanForm now = form(clan);
            object body = new { OwnerId = owner(clan), now.Name, now.Description, now.Logo, now.BackgroundColor, now.DisplayNamePlate, now.PrivacyType };
            OnlineAsyncResult<ClanData> changed = await errand.Send<ClanData>(ZarnHttpRequest.Put($"{Url}/{clan.Id}", body), call).Explain(refusals);
            if (changed.Failed)
                return changed.Error;
            // Takes all values from the answer except the members, which stay as they are known at
            // this moment, including changes made while the request ran.
            return After(() => ChangeClan(clan.Id, known => changed.Result with { Members = known.Members }));
        });

    /// <summary>
    /// Runs an action that only the captain may take. It stays with the club in which it began, even if the player changes clubs meanwhile.
    /// </summary>
    private Task<OnlineAsyncResult<OwnClan>> Lead(
        FeatureClanCode noClan, FeatureClanCode notOwner, IReadOnlyCollection<Guid> about, Func<Errand, ClanData, Task<OnlineAsyncResult<OwnClan>>> order, [CallerMemberName] string what = "") =>
        _clan.Value.Clan is not { } clan ? Refuse<OwnClan>(noClan)
        : !IsSelf(clan.OwnerId) ? Refuse<OwnClan>(notOwner)
        : _errands.Run([clan.Id, .. about], errand => order(errand, clan), what);

    /// <summary>A refusal by the game itself, without asking the league.</summary>
    private Task<OnlineAsyncResult<T>> Refuse<T>(FeatureClanCode why, int number = 0) where T : notnull
    {
        // The refusal is reported and also returned as a finished task, so callers can pass it on
        // like an answer from the league. The number stays 0 where the step alone says enough.
        Code refusal = ServiceError.CreateZarnError(FeatureCode.Clan, why, number);
        _online.ReportError(refusal, LogCategory.Clans, LogLevel.Warning);
        return Task.FromResult(OnlineAsyncResult.Failure<T>(refusal));
    }

    private sealed record ClanSearchResultModel
    {
        /// <summary>
        /// Starts empty so that an answer without this list counts as no clubs found.
        /// </summary>
        public List<ClanBase> Clans { get; init; } = [];
    }
}
