using Zarn.Engine;
using Zarn.Online;

namespace Zarn.Platform;

/// <summary>The way to the support desk.</summary>
public interface ISupportManager : IOnlineManager
{
    /// <summary>What the desk has written.</summary>
    ILive<SupportAnswers> Answers { get; }

    /// <summary>Opens the page with answers, in the system's browser.</summary>
    void OpenFAQ();
}

/// <summary>Answers of the support desk.</summary>
/// <param name="Unread">How many the player hasn't read.</param>
public sealed record SupportAnswers(int Unread);
