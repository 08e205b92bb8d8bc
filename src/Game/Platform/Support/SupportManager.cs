using System.Runtime.InteropServices;
using Zarn.Online;
using Zarn.Platform.Consent;

namespace Zarn.Platform.Support;

/// <summary>The way to the support desk, which learns who asks and on what machine.</summary>
public sealed class SupportManager(OnlineSDK online, UserAgreementManager agreement, ISupportLibrary desk, PlatformSettings settings) : IOnlineManager
{
    /// <summary>What the desk has written.</summary>
    public ILive<SupportAnswers> Answers => desk.Answers;

    /// <summary>The languages that the desk speaks. Everybody else is answered in English.</summary>
    private static string Language => LocalizationDB.ActiveTextLanguage switch
    {
        LanguageID.French => "fr",
        LanguageID.German => "de",
        LanguageID.LatamSpanish => "es",
        LanguageID.Brazilian => "pt",
        _ => "en",
    };

    public void Init() => desk.Install(settings.SupportPlatformId, settings.SupportDomain);

    /// <summary>Opens the questions that have an answer already.</summary>
    public void OpenFAQ()
    {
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
