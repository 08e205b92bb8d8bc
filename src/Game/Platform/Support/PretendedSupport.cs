using Zarn.Online;

namespace Zarn.Platform.Support;

/// <summary>A support desk that has a page with answers, but nobody who writes.</summary>
internal sealed class PretendedSupport(OnlineSDK online) : ISupportLibrary
{
    /// <summary>What a question from the page would have taken along.</summary>
    public IReadOnlyList<IssueField> Fields { get; private set; } = [];

    /// <summary>The language of a question. The page itself comes in one.</summary>
    public string Language { get; private set; } = "";

    public void Install(string platformId, string domain, Action<int> answered) { }

    public void SetLanguage(string locale) => Language = locale;

    public void ShowFAQs(bool fullPrivacy, IReadOnlyList<IssueField> fields)
    {
        Fields = fields;
        Browser.Open(online.Urls.Page("faq"));
    }

    public void CloseSession() => Fields = [];
}
