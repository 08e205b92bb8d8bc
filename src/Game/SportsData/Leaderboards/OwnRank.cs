using Zarn.Online;
using Zarn.Online.Retries;

namespace Zarn.SportsData.Leaderboards;

/// <summary>
/// The player's place in an event, kept up to date; null while unknown. Get it by <see cref="ILeaderboardManager.FollowOwn"/>, which shares
/// one object.
/// </summary>
internal sealed class OwnRank(Guid eventId, ILeaderboardManager rankings) : LiveView<ProfileLeaderBoardScore?>
{
    private const int LastShown = 1000;

    /// <summary>
    /// How often to check the place, because nothing announces changes after the last play, not even that the ranking has become official.
    /// </summary>
    private static readonly TimeSpan _untilNextLook = TimeSpan.FromMinutes(1);

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(2), _untilNextLook);

    private CancellationTokenSource? _following;
    private ProfileLeaderBoardScore? _own;
    private int _questions, _answered;

    public override ProfileLeaderBoardScore? Value => _own;

    /// <summary>The place as text, such as "312th"; empty for places far from the top, unless all are shown.</summary>
    public static TextData TextOf(ProfileLeaderBoardScore? own, bool showsAll = false) =>
        own?.Position is > 0 and var rank && (showsAll || rank <= LastShown) ? NumberLocalizationHelper.FormatPosition(rank) : TextData.Empty;

    protected override void Begin()
    {
        _following = new CancellationTokenSource();
        rankings.OnLeaderboardUpdated += OnUpdated;
        Background.Observe(LookUntilOfficial(_following.Token));
    }

    protected override void End()
    {
        rankings.OnLeaderboardUpdated -= OnUpdated;
        _following?.Cancel();
        _following?.Dispose();
        _following = null;
    }

    private void OnUpdated(Guid updated)
    {
        if (updated == eventId && _following is { } following)
            Background.Observe(Ask(following.Token));
    }

    private async Task LookUntilOfficial(CancellationToken ended)
    {
        while (_own is not { IsLive: false })
        {
            await _pauseAfterFailure.Repeat(() => Ask(ended), ended);
            await Task.Delay(_untilNextLook, Time.Provider, ended);
        }
    }

    private async Task<bool> Ask(CancellationToken ended)
    {
        int question = ++_questions;
        OnlineAsyncResult<ProfileLeaderBoardScore> own = await rankings.GetMyLeaderboardPosition(eventId, ended);
        if (!own.IsSuccess || ended.IsCancellationRequested)
            return false;
        // An answer that arrives after that to a later question is out of date.
        if (question > _answered)
        {
            (_answered, _own) = (question, own.Result);
            Tell();
        }
        return true;
    }
}
