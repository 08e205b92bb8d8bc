/*
 * Answers what a player may currently do and takes in reports about others. Both questions about
 * sanctions go to SanctionBook.Of, which leaves out those that have ended, so an answer is right
 * even before their rows are removed. Reports are only stored here, and sending one is itself a
 * privilege that a sanction can take away.
 */
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Conduct;

/// <summary>The privileges that players have, the sanctions that take them away, and players' reports about each other.</summary>
internal sealed class ConductArea(SanctionBook sanctions, LeagueClock clock) : IArea
{
    private const int LongestReason = 4000;

    /// <summary>
    /// Reports refer to profiles on both sides, so deleting either player's profile deletes the
    /// report too.
    /// </summary>
    public string Tables => SanctionBook.Tables + """
        create table if not exists reports (
            reporter text not null references profiles on delete cascade, reported text not null references profiles on delete cascade,
            category text not null, reason text not null, at integer not null);
        create index if not exists reports_by_reporter on reports (reporter);
        create index if not exists reports_by_reported on reports (reported);
        """;

    public void Map(Routes routes)
    {
        routes.Gateway.Get("v2/profiles/{profileId}/sanctions", (call, db) =>
            new { Sanctions = sanctions.Of(db, call.ProfileId).Select(Told) });
        routes.Services.Ask("playerPrivilegesNext/requestPlayerPrivileges", (call, db) =>
        {
            List<Sanction> current = sanctions.Of(db, call.ProfileId);
            // Ids that aren't in Privileges.All are left out of the answer instead of being
            // refused.
            return new
            {
                Privileges = call.Body<Wanted>().PrivilegeIds.Where(Privileges.All.ContainsKey).ToDictionary(id => id, id =>
                {
                    // Sanctions come ordered by their start, so when several take the same
                    // privilege, the one that began first is given as the reason.
                    Sanction? against = current.Find(sanction => sanction.Privileges.Contains(id));
                    return new
                    {
                        Privileges.All[id].Name,
                        Description = "",
                        LastModified = against?.Start ?? clock.Now,
                        IsGranted = against is null,
                        ReasonId = against?.SanctionId,
                    };
                }),
            };
        });
        // The profile in the body is the one that is reported.
        routes.Services.AboutAnybody.Post("playerReports/createPlayerReport", Report);
    }

    private object Report(Call call, Db db)
    {
        // Checked before the body is read; it throws when a sanction has taken the privilege.
        sanctions.Demand(db, call.ProfileId, Privileges.SendReports);
        ReportSent sent = call.Body<ReportSent>();
        if (sent.Report.Reason.Length > LongestReason)
            throw Refusal.Unreadable($"A reason has at most {LongestReason} characters");
        // Selecting from profiles inserts a row only if the reported player exists. No row means
        // an unknown profile, which saves a separate query. Repeated reports are all kept.
        return db.Run($"""
            insert into reports (reporter, reported, category, reason, at)
            select {call.ProfileId}, id, {sent.Report.CategoryId}, {sent.Report.Reason}, {clock.Now} from profiles where id = {sent.ProfileId}
            """) > 0 ? Answer.Done : throw Refusal.Unknown("profile");
    }

    /// <summary>
    /// One sanction in the client's form. Its id also serves as type, workflow and reason, the last
    /// matching the ReasonId of the privileges' answer. ExpiresAt is null when it lasts for good.
    /// Each privilege must be in Privileges.All, because its number is looked up there.
    /// </summary>
    private static object Told(Sanction sanction) => new
    {
        SanctionTypeId = sanction.SanctionId,
        WorkflowId = sanction.SanctionId,
        ExecutedAt = sanction.Start,
        ExpiresAt = sanction.End,
        ExpiresAtStatDelta = 0,
        ExpiresAtStatDeltaProgress = 0,
        PrivilegeRevocationReasonId = sanction.SanctionId,
        DisplayValues = new
        {
            BehaviorName = sanction.Behavior,
            BehaviorDescription = sanction.Description,
            PrivilegeReasonName = sanction.Behavior,
            PrivilegeReasonDescription = sanction.Description,
        },
        Penalties = sanction.Privileges.Select(id => new { PenaltyId = id, PenaltyActionType = "RevokePrivilege", PrivilegeId = id }),
        Privileges = sanction.Privileges.Select(id => Privileges.All[id].Number),
    };

    private sealed record Wanted(Guid[] PrivilegeIds);

    private sealed record ReportSent(ReportText Report, Guid ProfileId);

    private sealed record ReportText(Guid CategoryId, string Reason = "");
}
