using System.Runtime.InteropServices;
using Zarn.Online;
using Zarn.Platform.Consent;

namespace Zarn.Platform.Support;

/// <summary>Opens the support desk, and tells it who the player is and which device he uses.</summary>
public sealed class SupportManager(OnlineSDK online, UserAgreementManager agreement, ISupportLibrary desk, PlatformSettings settings) : IOnlineManager
{
    private readonly Live<SupportAnswers> _answers = new(new SupportAnswers(0));

    /// <summary>The desk's answers to the player.</summary>
    public ILive<SupportAnswers> Answers => _answers;

    /// <summary>The language for the desk. English if it doesn't support the player's.</summary>
    private static string Language => LocalizationDB.ActiveTextLanguage switch
    {
        LanguageID.French => "fr",
        LanguageID.German => "de",
        LanguageID.LatamSpanish => "es",
        LanguageID.Brazilian => "pt",
        _ => "en",
    };

    public void Init() => desk.Install(settings.SupportPlatformId, settings.SupportDomain, unread => _answers.Value = new SupportAnswers(unread), AuthenticationFailedForUser);

    /// <summary>Called when the desk has refused the player's sign-in. His questions then have no answers here, but go on to work.</summary>
    public static void AuthenticationFailedForUser(SupportAuthenticationFailureReason reason) =>
        Logger.ErrorAll(LogCategory.HelpshiftNotification, "Support authentication failed: {0}", reason);

    /// <summary>Adds an unread answer, for developers.</summary>
    public void DebugAddUnreadMessage() => _answers.Value = new SupportAnswers(_answers.Value.Unread + 1);

    /// <summary>Opens the frequently asked questions, and marks all answers as read.</summary>
    public void OpenFAQ()
    {
        _answers.Value = new SupportAnswers(0);
        desk.SetLanguage(Language);
        desk.ShowFAQs(fullPrivacy: false,
        [
            new("game", "dropdown", $"{Texts.GameName}"),
            new("platform", "dropdown", "android"),
            new("user_language", "dropdown", Language),
            new("country", "singleline", agreement.GetCountryCode()),
            new("iap", "checkbox", "false"),
            new("ingameid", "singleline", $"{online.ProfileId}"),
            new("device", "multiline", RuntimeInformation.OSDescription),
            new("dnaid", "singleline", $"{online.ProfileId}"),
        ]);
    }

    public void Shutdown() => desk.CloseSession();
}

/// <summary>The support desk's answers.</summary>
/// <param name="Unread">The number of unread ones.</param>
public sealed record SupportAnswers(int Unread);
