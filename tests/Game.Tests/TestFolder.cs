namespace Zarn.Game.Tests;

/// <summary>The folder of one test.</summary>
internal static class TestFolder
{
    private const int MostTries = 100;

    /// <summary>Deletes the folder. If another thread is still writing a file there, it tries again.</summary>
    public static void Delete(string folder)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                Directory.Delete(folder, recursive: true);
                return;
            }
            catch (IOException) when (tries < MostTries)
            {
                Thread.Sleep(20);
            }
        }
    }
}
