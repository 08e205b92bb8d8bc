using Zarn.Accounts;

namespace Zarn.Chat.Screens;

/// <summary>What is said of those who chat.</summary>
internal static class ChatTexts
{
    /// <summary>A member's name, or a dash while nobody knows it.</summary>
    public static string NameOf(ProfileData member) => string.IsNullOrEmpty(member.Name) ? "–" : member.Name;
}
