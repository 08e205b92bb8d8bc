using Zarn.Localisation;

namespace Zarn.SportsData.Plays;

/// <summary>A play in the player's words: what it was, and under it what exactly happened. The second may be empty.</summary>
public readonly record struct PlaySentence(TextData Action, TextData Description);
