namespace Zarn.League.Hosting;

/// <summary>The lines that callers cause in the league's log. Each address has its share: else one stranger could fill the disk with them.</summary>
internal sealed class CallersLog(LeagueOptions options)
{
    private const int CharactersPerMinute = 1_000_000;

    private readonly Allowance _characters = new(CharactersPerMinute, TimeSpan.FromMinutes(1) / CharactersPerMinute);

    /// <summary>Writes a line, or drops it when too much has come from this address.</summary>
    public void Write(string address, string line)
    {
        if (_characters.Take(address, line.Length))
            options.Log(line);
    }
}
