using Zarn.Online;

namespace Zarn.Platform;

/// <summary>The way to the support desk. The league has a page with answers, but nobody who writes.</summary>
public sealed class SupportManager(OnlineSDK online) : IOnlineManager
{
    private readonly Live<SupportAnswers> _answers = new(new SupportAnswers(0));

    /// <summary>What the desk has written.</summary>
    public ILive<SupportAnswers> Answers => _answers;

    /// <summary>One more answer that nobody has written. For developers.</summary>
    public void DebugAddUnreadMessage() => _answers.Value = new SupportAnswers(_answers.Value.Unread + 1);

    /// <summary>Opens the page with answers, in the system's browser.</summary>
    public void OpenFAQ()
    {
        _answers.Value = new SupportAnswers(0);
        Browser.Open(online.Urls.Page("faq"));
    }
}

/// <summary>Answers of the support desk.</summary>
/// <param name="Unread">How many the player hasn't read.</param>
public sealed record SupportAnswers(int Unread);
