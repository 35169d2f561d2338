/*
 * Checks how JSON text becomes table rows. Two tests walk all tables in TableRegistry, once with
 * an empty row and once with a filled one, so a table added there is covered without a new test.
 * The others use single tables to pin down how names, enumerations, nulls and errors are treated.
 * Filled and Value build the filled rows by reflection and call each other for nested records.
 */
using System.Text.Json;

namespace Honeymoor.Tables.Tests.Json;

public sealed class TableJsonTests
{
    [Fact]
    public void Every_table_reads_a_row_and_leaves_it_as_a_new_row_is()
    {
        foreach (var table in TableRegistry.GameTables.Concat(TableRegistry.ServerTables))
        {
            var row = Assert.Single(table.ReadRows("""{"Rows": [{}]}"""u8));
            Assert.Equal(-1, row.ID);
            // Comparing the JSON of both rows shows any column whose value after reading differs
            // from the one a new object starts with.
            Assert.Equal(JsonSerializer.Serialize(Activator.CreateInstance(table.RowType), table.RowType), JsonSerializer.Serialize(row, table.RowType));
        }
    }

    [Fact]
    public void Every_column_reads_back_what_was_written()
    {
        foreach (var table in TableRegistry.GameTables.Concat(TableRegistry.ServerTables))
        {
            var written = Filled(table.RowType);
            // The rows sit under a property of an outer object, as ReadRows expects; an array at
            // the top is refused.
            var text = JsonSerializer.SerializeToUtf8Bytes(new { Rows = new[] { written } });
            var read = Assert.Single(table.ReadRows(text));
            Assert.Equal(JsonSerializer.Serialize(written, table.RowType), JsonSerializer.Serialize(read, table.RowType));
        }
    }

    [Theory]
    [InlineData("""{"ID": 5, "Tier": 3}""", 5, 3, "by exact name")]
    [InlineData("""{"id": 5, "TIER": 3}""", 5, 3, "letter case doesn't matter")]
    [InlineData("""{"Tier": 3, "Nonsense": {"Tier": 9}, "ID": 5}""", 5, 3, "unknown columns and any order")]
    [InlineData("""{"Tier": 3}""", -1, 3, "no id")]
    public void Columns_are_found_by_name(string row, long id, int tier, string why)
    {
        // The first property is taken whatever its name. Had the second been read too, Single
        // would fail on two rows.
        var read = Assert.Single(TableJson.ReadRows<TableCharacter>($$"""{"AnyName": [{{row}}], "Ignored": [{}]}"""));
        Assert.True(read.ID == id && read.Tier == tier, why);
    }

    [Theory]
    [InlineData("\"CrowdControl\"")]
    [InlineData("3")]
    public void An_enumeration_is_a_name_or_a_number(string value)
    {
        // The name and the number 3 must lead to the same value, and here inside a nested record.
        var skill = Assert.Single(TableJson.ReadRows<TableSkill>($$"""{"T": [{"StateGroup": [{"StateType": {{value}}}]}]}"""));
        Assert.Equal(eDefineStateType.CrowdControl, Assert.Single(skill.StateGroup).StateType);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"TableSkill": null}""")]
    public void A_text_without_a_table_has_no_rows(string json) => Assert.Empty(TableJson.ReadRows<TableSkill>(json));

    [Fact]
    public void Null_empties_texts_lists_and_records()
    {
        var skill = Assert.Single(TableJson.ReadRows<TableSkill>("""{"T": [{"AniName": null, "StateGroup": null}]}"""));
        Assert.Equal("", skill.AniName);
        Assert.Empty(skill.StateGroup);
        // The column GachaStartDayGetter feeds the property GachaStartDay, which null leaves at
        // its default.
        Assert.Equal(default, Assert.Single(TableJson.ReadRows<TableGacha>("""{"T": [{"GachaStartDayGetter": null}]}""")).GachaStartDay);
    }

    /// <summary>
    /// The message names the row by its ID and then the column, and for a nested record both the
    /// outer and the inner column. A fraction in SkillFactor is refused, not rounded, and null is
    /// no number.
    /// </summary>
    [Theory]
    [InlineData("""{"T": [{"ID": 7, "CoolTime": null}]}""", "row 7, CoolTime")]
    [InlineData("""{"T": [{"ID": 7, "CoolTime": "soon"}]}""", "row 7, CoolTime")]
    [InlineData("""{"T": [{"ID": 7, "SkillFactor": 1.5}]}""", "row 7, SkillFactor")]
    [InlineData("""{"T": [{"ID": 7, "SkillType": "Skill_Odd"}]}""", "Skill_Odd")]
    [InlineData("""{"T": [{"ID": 7, "StateGroup": [{"StateID": true}]}]}""", "row 7, StateGroup: StateID")]
    [InlineData("""{"T": {"ID": 7}}""", "array")]
    [InlineData("[]", "object")]
    [InlineData("""{"T": [{"ID": 7},""", "")]
    public void What_cannot_be_read_is_named(string json, string place) =>
        Assert.Contains(place, Assert.ThrowsAny<JsonException>(() => TableJson.ReadRows<TableSkill>(json)).Message);

    // A row that differs from a new one in every column.
    private static object Filled(Type type)
    {
        var record = Activator.CreateInstance(type)!;
        // Columns without a public setter can't be filled. DateTime is left out because Value
        // would pass it to Convert.ChangeType, which can't turn 42 into a date.
        foreach (var column in type.GetProperties().Where(column => column.GetSetMethod() is not null && column.PropertyType != typeof(DateTime)))
            column.SetValue(record, Value(column.PropertyType));
        return record;
    }

    private static object Value(Type type)
    {
        // The serializer escapes the ä by default, so the reader has to unescape it.
        if (type == typeof(string)) return "text ä";
        if (type == typeof(bool)) return true;
        // Takes the second value by number; an enumeration with a single value would throw here.
        if (type.IsEnum) return Enum.GetValues(type).GetValue(1)!;
        // Booleans and enumerations are value types too, so they have to be dealt with before this
        // line.
        if (type.IsValueType) return Convert.ChangeType(42, type);
        // A class that isn't generic is taken for a nested record and filled in turn; one that
        // contained itself would never end.
        if (!type.IsGenericType) return Filled(type);
        // Whatever is left must be a generic list; it gets one element.
        var list = (System.Collections.IList)Activator.CreateInstance(type)!;
        list.Add(Value(type.GetGenericArguments()[0]));
        return list;
    }
}
