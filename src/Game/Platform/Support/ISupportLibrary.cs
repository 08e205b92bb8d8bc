namespace Zarn.Platform.Support;

/// <summary>The support desk's own part on the device, with screens of its own.</summary>
public interface ISupportLibrary
{
    /// <summary>What the desk has written.</summary>
    ILive<SupportAnswers> Answers { get; }

    void Install(string platformId, string domain);

    void SetLanguage(string locale);

    /// <summary>Opens the questions that have an answer already. Whoever asks another one sends the fields with it.</summary>
    void ShowFAQs(bool fullPrivacy, IReadOnlyList<IssueField> fields);

    void CloseSession();
}

/// <summary>Answers of the support desk.</summary>
/// <param name="Unread">How many the player hasn't read.</param>
public sealed record SupportAnswers(int Unread);

/// <summary>One thing that the desk knows about the player who asks.</summary>
/// <param name="Type">How the desk shows it, such as "singleline".</param>
public sealed record IssueField(string Key, string Type, string Value);
