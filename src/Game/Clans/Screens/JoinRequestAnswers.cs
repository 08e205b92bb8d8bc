/*
 * Turns a decision about requests to join into service calls and reports how they ended. Accept
 * and Decline differ only in the call they hand to Answer, which starts one call per requester and
 * sorts the results by index. Ended requests go on to TellEnded, which looks up the profiles and
 * lists them in a popup of their own.
 */
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>Accepts or declines requests to join, one or all at once.</summary>
internal static class JoinRequestAnswers
{
    public static Task Accept(ClanServices services, params IReadOnlyList<Guid> requesters) => Answer(services, requesters, services.Clans.AcceptJoinRequest);

    public static Task Decline(ClanServices services, params IReadOnlyList<Guid> requesters) => Answer(services, requesters, services.Clans.DeclineJoinRequest);

    /// <summary>Sends the answers. Says which requests had already ended, and shows only one error for all other failures.</summary>
    private static async Task Answer(ClanServices services, IReadOnlyList<Guid> requesters, Func<Guid, Task<OnlineAsyncResult<OwnClan>>> answer)
    {
        OnlineAsyncResult<OwnClan>[] done;
        // The waiting display is disposed once all calls have finished, before the loop can show
        // anything.
        using (Waiting.Show())
            done = await Task.WhenAll(requesters.Select(answer));
        List<Guid> ended = [];
        Code? refusal = null;
        for (int i = 0; i < done.Length; i++)
        {
            // The new result replaces the old one at the same index, so the checks below judge it
            // and requesters[i] still names its request.
            if (done[i].End is { } end)
                done[i] = await OnItsWay.Show(end);
            // Tested before Failed, so an ended request never becomes the refusal: with one ended
            // and two failed, the popup shows the first failure's error.
            if (done[i].Error.IsOver())
                ended.Add(requesters[i]);
            else if (done[i].Failed)
                refusal ??= done[i].Error;
        }
        if (refusal is { } reason)
            ErrorPopup.Show(reason);
        if (ended.Count > 0)
            await TellEnded(services, ended);
    }

    private static async Task TellEnded(ClanServices services, List<Guid> requesters)
    {
        OnlineAsyncResult<Dictionary<Guid, ProfileData>> found = await services.FindManagers(requesters, CancellationToken.None);
        new GenericModalPopup(Texts.Requests_NoLongerWaiting, requesters.Count == 1 ? Texts.Club_JoinRequest_Cancelled : Texts.Club_JoinRequest_Cancelled_Multiple)
        {
            Content = new Column { Children = [.. requesters.Select(requester => ClanMemberRequest.Make(services, requester, found.Result?.GetValueOrDefault(requester), isSmall: true))] },
        }.AddConfirmAction(Texts.Popup_Ok).Open();
    }
}
