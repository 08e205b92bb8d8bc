namespace Zarn.Platform.Support;

/// <summary>The support desk's library, which has its own screens.</summary>
public interface ISupportLibrary
{
    /// <param name="platformId">The game's id at the desk.</param>
    /// <param name="domain">The desk's address.</param>
    /// <param name="answered">Called with the number of unread answers whenever that changes.</param>
    void Install(string platformId, string domain, Action<int> answered);

    void SetLanguage(string locale);

    /// <summary>Opens the frequently asked questions. If the player asks another one, these fields are sent with it.</summary>
    void ShowFAQs(bool fullPrivacy, IReadOnlyList<IssueField> fields);

    void CloseSession();
}

/// <summary>A detail about the player that is sent with a question.</summary>
/// <param name="Type">The kind of field, such as "singleline".</param>
public sealed record IssueField(string Key, string Type, string Value);
