/*
 * Answers the game's question which festival pages to show at a place. The public Answer buffers
 * and parses the body, then hands it to the private one, which checks place and player, filters
 * the festival rows by date and by what was already seen, and returns the rest as web views. Days
 * and times go by the clock of the PlayedGame, and the links lead to the offer page of PageRoutes.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Honeymoor.Server.Platform;

/// <summary>One offer for each festival that runs, at one place of the game, and only until the player has seen it. Nobody is bothered on their first day.</summary>
internal sealed class OfferList(PageContent content, PlayedGame game)
{
    private const int Location = 5;
    /// <summary>
    /// In bytes, 1,048,576. A longer body makes the buffering throw HttpRequestException, which
    /// ends in a 400.
    /// </summary>
    private const int LongestBody = 1 << 20;

    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        try
        {
            // Has to come before the parsing: once buffered within the limit, the stream read
            // below comes from memory.
            await request.Content!.LoadIntoBufferAsync(LongestBody, stop);
            return await Answer(request.RequestUri!, JsonNode.Parse(await request.Content.ReadAsStreamAsync(stop)));
        }
        catch (Exception error) when (error is JsonException or HttpRequestException or InvalidOperationException or FormatException)
        {
            // Too long, no JSON, or texts in the place of numbers.
            return PlatformAnswer.Refuse(System.Net.HttpStatusCode.BadRequest, "This is no question.");
        }
    }

    private async Task<HttpResponseMessage> Answer(Uri address, JsonNode? asked)
    {
        var now = game.Clock.GetLocalNow();
        var host = address.GetLeftPart(UriPartial.Authority);
        var language = Uri.EscapeDataString(asked?["language"]?.ToString() ?? "");
        // The place is compared first, so IsNew is only asked for a matching place. A missing body
        // or location compares as null, which gives an empty list and no error.
        var isOffered = asked?["location"]?.GetValue<int>() == Location && !await game.IsNew(asked["playerId"]?.ToString() ?? "");
        // Both ends count: a festival is offered at the very moment of StartDay and of EndDay. One
        // seen date at or after StartDay hides it.
        var offers = !isOffered ? [] : content.Rows<TableCarnivalEvent>()
            .Where(festival => festival.StartDay <= now.DateTime && now.DateTime <= festival.EndDay && !HasSeen(asked!["exposureData"], festival))
            .Select(festival => new
            {
                seq = festival.ID,
                type = "html",
                priority = 1,
                weight = 0,
                location = Location,
                url = $"{host}{PageRoutes.Folder}offer/{festival.ID}?{PageRoutes.Language}={language}",
                todayEnable = true,
                startDateTime = ToMilliseconds(festival.StartDay),
                endDateTime = ToMilliseconds(festival.EndDay),
                exposureType = "PID",
            })
            .ToArray<object>();
        return PlatformAnswer.GivePlain(new
        {
            errorCode = 0, promotion = new { exposedDate = now.ToUnixTimeMilliseconds(), location = Location, webviews = offers },
        });
    }

    /// <summary>A festival that comes round again is a new one.</summary>
    private bool HasSeen(JsonNode? exposures, TableCarnivalEvent festival) => (exposures as JsonArray ?? [])
        .SelectMany(static exposure => exposure?["exposures"] as JsonArray ?? [])
        .Where(seen => seen?["seq"]?.GetValue<long>() == festival.ID)
        .SelectMany(static seen => seen!["dates"] as JsonArray ?? [])
        .Any(date => date?.GetValue<long>() >= ToMilliseconds(festival.StartDay));

    /// <summary>
    /// The kind is cleared because DateTimeOffset rejects a UTC or local time whose offset differs
    /// from the one given. The offset is that of the day itself, so a zone with summer time may
    /// give start and end different ones.
    /// </summary>
    private long ToMilliseconds(DateTime time) =>
        new DateTimeOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified), game.Clock.LocalTimeZone.GetUtcOffset(time)).ToUnixTimeMilliseconds();
}
