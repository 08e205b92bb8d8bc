using Zarn.League.Storage;

namespace Zarn.League.Migrations;

/// <summary>
/// The training camp expects a certain id for a quarterback's card, but a running back's had it at first. The two cards exchanged ids;
/// here players' copies follow, so that everybody keeps the cards he had.
/// </summary>
internal sealed class CardsChangeNumbers : IMigration
{
    private const string Quarterback = "8bd303a2-3dcf-cbd1-e9cc-4d4f6e6667", RunningBack = "5641bd7c-036b-459f-8418-485699d5b3";

    public void Run(Db db)
    {
        // The ids of the levels differ in the last bits.
        const int levels = 5, quarterbackEnd = 0x37, runningBackEnd = 0x8a;
        for (int level = 0; level < levels; level++)
            Swap(db, $"{Quarterback}{quarterbackEnd ^ level:x2}", $"{RunningBack}{runningBackEnd ^ level:x2}");
    }

    private static void Swap(Db db, string one, string other)
    {
        const string neither = "neither";
        db.Run($"update inventory set item = {neither} where item = {one}");
        db.Run($"update inventory set item = {one} where item = {other}");
        db.Run($"update inventory set item = {other} where item = {neither}");
        db.Run($"""
            update lineups set content = replace(replace(replace(content, {one}, {neither}), {other}, {one}), {neither}, {other})
            where instr(content, {one}) or instr(content, {other})
            """);
    }
}
