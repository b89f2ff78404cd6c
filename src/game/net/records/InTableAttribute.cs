namespace Brevant.Net;

/// <summary>Says which numbers of a record stand in a table of the content. If such a column is gone, the start ends and names it: all would be 0, and a robot with a speed of 0 stands still for ever.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class InTableAttribute(string table, string columns) : Attribute
{
    public string Table => table;

    /// <summary>Parted by spaces in the mark.</summary>
    public string[] Columns { get; } = columns.Split(' ');
}
