using System.Globalization;
using Zarn.Online.Parameters;
using Zarn.Storage;
using Zarn.UI.Overlays;

namespace Zarn.Results;

/// <summary>Sometimes asks players for a review after they have won something.</summary>
/// <param name="switches">Say whether the question is switched on.</param>
/// <param name="survey">The page on which the review is written.</param>
/// <param name="prompts">Decides when a popup may open by itself.</param>
public sealed class AppRating(IFeatureSwitchesManager switches, Func<string> survey, Prompts prompts)
{
    private const string LastReviewKey = "last_time_reviewed", ClaimsKey = "rewards_claimed";

    /// <summary>The numbers of claims after which the question comes.</summary>
    private static readonly int[] _triggers = [1, 5, 9];

    private static readonly TimeSpan _pause = TimeSpan.FromDays(1);

    /// <summary>
    /// Call this when the player has claimed a reward; with <paramref name="force"/> the question comes in any case. Works on any thread.
    /// </summary>
    public void RateAndReview(bool force = false) => MainThread.Post(() =>
    {
        if (force || (switches.GetFeatureSwitch(FeatureSwitch.ApplicationRating) && CountClaim()))
            Ask();
    });

    /// <summary>Counts a claim, and says whether to ask after it. For a day after a question nothing is counted.</summary>
    internal static bool CountClaim()
    {
        DateTime now = Time.UtcNow;
        // An unreadable date counts as if the question had never come.
        bool hasAsked = DateTime.TryParse(LiteLocalStorageManager.GetString(LastReviewKey), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime last);
        if (hasAsked && (now - last).Duration() < _pause)
            return false;
        int claims = LiteLocalStorageManager.GetInt(ClaimsKey) + 1;
        LiteLocalStorageManager.SaveInt(ClaimsKey, claims);
        if (!_triggers.Contains(claims))
            return false;
        LiteLocalStorageManager.SaveString(LastReviewKey, now.ToString("O", CultureInfo.InvariantCulture));
        return true;
    }

    private void Ask() => prompts.WhenFree(menu => new GenericModalPopup(Texts.Review_Title, Texts.Review_Description)
        .AddConfirmAction(Texts.Review_Confirm, () => Browser.Open(survey()))
        .AddCancelAction(Texts.Button_NotNow)
        .Open(menu));
}
