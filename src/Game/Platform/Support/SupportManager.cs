using System.Runtime.InteropServices;
using Zarn.Online;
using Zarn.Platform.Consent;

namespace Zarn.Platform.Support;

/// <summary>The way to the support desk, which learns who asks and on what machine.</summary>
public sealed class SupportManager(OnlineSDK online, UserAgreementManager agreement, ISupportLibrary desk, PlatformSettings settings) : IOnlineManager
{
    private readonly Live<SupportAnswers> _answers = new(new SupportAnswers(0));

    /// <summary>What the desk has written.</summary>
    public ILive<SupportAnswers> Answers => _answers;

    /// <summary>The languages that the desk speaks. Everybody else is answered in English.</summary>
    private static string Language => LocalizationDB.ActiveTextLanguage switch
    {
        LanguageID.French => "fr",
        LanguageID.German => "de",
        LanguageID.LatamSpanish => "es",
        LanguageID.Brazilian => "pt",
        _ => "en",
    };

    public void Init() => desk.Install(settings.SupportPlatformId, settings.SupportDomain, unread => _answers.Value = new SupportAnswers(unread));

    /// <summary>One more answer that nobody has written. For developers.</summary>
    public void DebugAddUnreadMessage() => _answers.Value = new SupportAnswers(_answers.Value.Unread + 1);

    /// <summary>Opens the questions that have an answer already.</summary>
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

/// <summary>Answers of the support desk.</summary>
/// <param name="Unread">How many the player hasn't read.</param>
public sealed record SupportAnswers(int Unread);
