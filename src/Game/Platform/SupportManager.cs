using Zarn.Engine;
using Zarn.Online;
using Zarn.UI;

namespace Zarn.Platform;

/// <summary>The way to the support desk. The league has a page with answers, but nobody who writes.</summary>
internal sealed class SupportManager(OnlineSDK online) : ISupportManager
{
    private readonly Live<SupportAnswers> _answers = new(new SupportAnswers(0));

    public ILive<SupportAnswers> Answers => _answers;

    public void OpenFAQ()
    {
        _answers.Value = new SupportAnswers(0);
        Browser.Open(online.Urls.Page("faq"));
    }
}
