namespace Zarn.Platform.Support;

/// <summary>The support desk's own part on the device, with screens of its own.</summary>
public interface ISupportLibrary
{
    /// <param name="platformId">By which the desk knows the game.</param>
    /// <param name="domain">Where the desk is.</param>
    /// <param name="answered">Told how many answers the player hasn't read whenever that changes.</param>
    void Install(string platformId, string domain, Action<int> answered);

    void SetLanguage(string locale);

    /// <summary>Opens the questions that have an answer already. Whoever asks another one sends the fields with it.</summary>
    void ShowFAQs(bool fullPrivacy, IReadOnlyList<IssueField> fields);

    void CloseSession();
}

/// <summary>One thing that the desk knows about the player who asks.</summary>
/// <param name="Type">How the desk shows it, such as "singleline".</param>
public sealed record IssueField(string Key, string Type, string Value);
