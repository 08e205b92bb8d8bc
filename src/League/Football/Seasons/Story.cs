using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Something worth telling, before it is printed.</summary>
internal sealed record Story(string Title, string Content, string Club, Athlete? Athlete = null);
