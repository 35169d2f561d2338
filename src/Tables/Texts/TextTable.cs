/*
 * One row that TextTableData.AddJson parses and copies into its dictionary by id.
 */
namespace Shared.StaticData;

/// <summary>One localized text.</summary>
public sealed class TextTable
{
    public string ID { get; set; } = "";
    public string Text { get; set; } = "";
}
