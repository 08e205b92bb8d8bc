using Microsoft.Data.Sqlite;

namespace Zarn.League.Storage;

/// <summary>One row of a query's result, read by column.</summary>
internal readonly struct Row(SqliteDataReader reader)
{
    public bool Missing(int column) => reader.IsDBNull(column);
    public string Text(int column) => reader.GetString(column);
    public string? TextOrNull(int column) => reader.IsDBNull(column) ? null : reader.GetString(column);
    public int Int(int column) => reader.GetInt32(column);
    public long Long(int column) => reader.GetInt64(column);
    public double Number(int column) => reader.GetDouble(column);
    public bool Bool(int column) => reader.GetInt64(column) != 0;
    public byte[] Bytes(int column) => reader.GetFieldValue<byte[]>(column);
    public Guid Id(int column) => Guid.ParseExact(reader.GetString(column), "D");
    public Guid? IdOrNull(int column) => reader.IsDBNull(column) ? null : Id(column);
    public DateTime Time(int column) => DateTime.UnixEpoch.AddMilliseconds(reader.GetInt64(column));
    public DateTime? TimeOrNull(int column) => reader.IsDBNull(column) ? null : Time(column);
}
