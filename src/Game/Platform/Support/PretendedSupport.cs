using Zarn.Online;

namespace Zarn.Platform.Support;

/// <summary>A pretended support desk: it has a page with answers, but no staff.</summary>
internal sealed class PretendedSupport(OnlineSDK online) : ISupportLibrary
{
    /// <summary>The fields that would have been sent with a question.</summary>
    public IReadOnlyList<IssueField> Fields { get; private set; } = [];

    /// <summary>The language in which a question would be answered. The page itself has only one.</summary>
    public string Language { get; private set; } = "";

    public void Install(string platformId, string domain, Action<int> answered, Action<SupportAuthenticationFailureReason> refused) { }

    public void SetLanguage(string locale) => Language = locale;

    public void ShowFAQs(bool fullPrivacy, IReadOnlyList<IssueField> fields)
    {
        Fields = fields;
        Browser.Open(online.Urls.Page("faq"));
    }

    public void CloseSession() => Fields = [];
}
