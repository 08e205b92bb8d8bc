using Zarn.League.World;

namespace Zarn.League;

internal static class Program
{
    private static int Main(string[] args)
    {
        if (args is [MakeWorldCommand.Name, string contentFolder])
            MakeWorldCommand.Run(contentFolder);
        return 0;
    }
}
