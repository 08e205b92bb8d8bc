/*
 * Chooses a benchmark by the command line and returns its result as the exit code. Without
 * arguments the long lists are scrolled; arguments that fit no arm, such as a misspelt name or an
 * extra word after "list", end in Help. The arms and the text in Help aren't connected, so a new
 * benchmark has to be entered in both.
 */
using Zarn.Bench;

// The first arm that fits wins, so the order of the "start" arms matters. In "start GAME --league
// URL" the third word begins with a dash: week is null and args[2..] hands on both last words.
// "start GAME WEEK --league URL" falls through to the next arm, which takes WEEK as the week and
// the rest as options. With GAME alone neither fits, as both need a third word.
return args switch
{
    ["bare"] => BareWindow.Open(),
    ["start", var game, ['-', ..], ..] => StartUp.Measure(game, week: null, args[2..]),
    ["start", var game, var week, .. var options] => StartUp.Measure(game, week, options),
    ["start", var game] => StartUp.Measure(game, week: null),
    ["still", var game, .. var options] => StillScreen.Measure(game, options),
    ["list"] => LongList.Measure(),
    ["cards"] => Registration.Measure(),
    ["sound"] => Sound.Measure(),
    ["pack"] => PackOfEight.Measure(),
    ["collection"] => Collection.Measure(),
    ["game"] => WatchedGame.Measure(),
    ["games"] => SeveralGames.Measure(),
    ["events"] => EventList.Measure(),
    ["chat"] => ClanChat.Measure(),
    ["feed"] => NewsFeed.Measure(),
    [] => Scrolling.Measure(),
    _ => Help(),
};

static int Help()
{
    Console.WriteLine("""
        What must stay fast. Run it in Release, on a machine with nothing else to do. What happens for the first time is as fast as for
        players only after "dotnet publish bench", in artifacts/publish/Bench/release.

          (nothing)      scrolls 1,000 cards and 600 rows, against drawing the same recorded pictures with Skia alone
          list           spins the wheel over 100,000 rows of changing height
          cards          opens the registration of a manager with 500 cards, and presses, narrows and orders there
          pack           opens a pack of eight, with cards of all rarities
          collection     opens 5,000 copies of cards, groups and scrolls them, and searches as one types
          sound          frames, memory and processor while all sounds are rendered, and how late a press is heard
          game           watches a game in which fifty plays come at once, alone and beside the events
          games          opens an event of thirteen games
          events         scrolls through the events of a week
          chat           opens a chat of 50,000 messages and scrolls through it
          feed           scrolls through 1,000 posts with pictures and films
          start GAME [WEEK]
                         first picture and first interactive screen of the program GAME, against a bare window with the same libraries;
                         with WEEK also the main menu of the player whose data that folder holds, ten minutes after he left
          still GAME     processor use of the program GAME on a screen where nothing moves

        The memory of an hour of play needs the league: dotnet run -c Release --project tests/Game.Tests -- hour
        So does a player's week, which is played into the empty folder WEEK: dotnet run -c Release --project tests/Game.Tests -- week WEEK

        What else follows GAME is handed to it, such as --league URL, so that the league's share isn't measured.
        """);
    // Not 0, so that a script which mistypes a command doesn't take it for a passed benchmark.
    return 1;
}
