namespace Zarn.Platform.Support;

/// <summary>The support desk's library, which has its own screens.</summary>
public interface ISupportLibrary
{
    /// <param name="platformId">The game's id at the desk.</param>
    /// <param name="domain">The desk's address.</param>
    /// <param name="answered">Called with the number of unread answers whenever that changes.</param>
    /// <param name="refused">Called when the desk doesn't accept the player's sign-in.</param>
    void Install(string platformId, string domain, Action<int> answered, Action<SupportAuthenticationFailureReason> refused);

    void SetLanguage(string locale);

    /// <summary>Opens the frequently asked questions. If the player asks another one, these fields are sent with it.</summary>
    void ShowFAQs(bool fullPrivacy, IReadOnlyList<IssueField> fields);

    void CloseSession();
}

/// <summary>Why the desk has refused a sign-in. The names are the desk's own.</summary>
public enum SupportAuthenticationFailureReason
{
    AUTH_TOKEN_NOT_PROVIDED = 0,
    INVALID_AUTH_TOKEN = 1,
    UNKNOWN = 2,
}

/// <summary>A detail about the player that is sent with a question.</summary>
/// <param name="Type">The kind of field, such as "singleline".</param>
public sealed record IssueField(string Key, string Type, string Value);
