using Honeymoor.Game.DevTools.Automation;

namespace Honeymoor.Game.Tests.DevTools.Automation;

public sealed class JsonHelperTests
{
    [Fact]
    public void Answers_about_the_screen_have_no_blanks_and_whole_numbers_show_their_kind() => Assert.Equal(
        """{"name":"Buy \"all\"","position":[1.0,2.5],"rect":[0.0,0.0],"text":"K\u00E4se\n","marker":null,"instanceId":12,"isShown":true,"children":[],"properties":{}}""",
        JsonHelper.ToJson(new
        {
            Name = "Buy \"all\"", Position = (double[])[1, 2.5], Rect = new double[2], Text = "Käse\n", Marker = (string?)null, InstanceId = 12, IsShown = true,
            Children = new List<object>(), Properties = new Dictionary<string, string>(),
        }));

    [Fact]
    public void The_answer_of_a_receiver_is_written_with_blanks()
    {
        var builder = UlmResultBuilder.Builder("fine").Put("gold", "12");
        var result = builder.Build();
        builder.Add("late");
        Assert.Equal(
            """{"className": "Shop", "methodName": "Buy", "result": {"result": true, "message": "fine", "dict": {"gold": "12"}, "list": ["late"]}}""",
            JsonHelper.Json(new UlmInvocationResult("Shop", "Buy", result)));
        Assert.Equal("""{"className": "Shop", "methodName": "Buy", "result": null}""", JsonHelper.Json(new UlmInvocationResult("Shop", "Buy", null)));
        Assert.Equal("""{"result": false, "message": "", "dict": {}, "list": []}""", JsonHelper.Json(UlmResult.FAIL));
        Assert.Throws<ArgumentException>(() => builder.Put("gold", "13"));
    }

    [Fact]
    public void Only_answers_about_the_screen_may_not_be_too_deep()
    {
        object deep = "end";
        for (var i = 0; i < 101; i++) deep = new List<object> { deep };
        Assert.Throws<InvalidOperationException>(() => JsonHelper.ToJson(deep));
        Assert.Equal(101 * 2 + 5, JsonHelper.Json(deep).Length);
    }
}
