using Zarn.Accounts;

namespace Zarn.Chat.Screens;

/// <summary>How members are named in the chat.</summary>
internal static class ChatTexts
{
    /// <summary>A member's name, or a dash while it is unknown.</summary>
    public static string NameOf(ProfileData member) => string.IsNullOrEmpty(member.Name) ? "–" : member.Name;
}
