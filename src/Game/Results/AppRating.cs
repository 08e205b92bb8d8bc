using System.Globalization;
using Zarn.Online.Parameters;
using Zarn.Storage;
using Zarn.UI.Overlays;

namespace Zarn.Results;

/// <summary>Asks players for a review when they have just won something, and not often.</summary>
/// <param name="switches">Say whether anybody is asked.</param>
/// <param name="survey">Where the review is written.</param>
/// <param name="prompts">Says when they may be asked.</param>
public sealed class AppRating(IFeatureSwitchesManager switches, Func<string> survey, Prompts prompts)
{
    private const string LastReviewKey = "last_time_reviewed", ClaimsKey = "rewards_claimed";

    /// <summary>The claims of rewards after which a player is asked.</summary>
    private static readonly int[] _triggers = [1, 5, 9];

    private static readonly TimeSpan _pause = TimeSpan.FromDays(1);

    /// <summary>The player has claimed a reward; with <paramref name="force"/> they are asked in any case. Call it from any thread.</summary>
    public void RateAndReview(bool force = false) => MainThread.Post(() =>
    {
        if (force || (switches.GetFeatureSwitch(FeatureSwitch.ApplicationRating) && CountClaim()))
            Ask();
    });

    /// <summary>Counts a claim and says whether it is one to ask after. On the day after a question nothing is counted.</summary>
    internal static bool CountClaim()
    {
        DateTime now = Time.UtcNow;
        // What can't be read was written by nobody who has asked.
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
