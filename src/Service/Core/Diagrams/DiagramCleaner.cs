namespace Korvath.Service.Core.Utility;

/// <summary>Makes a recording fit to be drawn: closes what was left open, and takes out what says nothing.</summary>
internal static class DiagramCleaner
{
    public static void Clean(List<ISequenceDiagramItem> items)
    {
        MarkLastResponses(items);
        MergeSelfCalls(items);
        CloseGroups(items);
        HideInnerSteps(items);
        items.RemoveAll(item => item is SequenceDiagramItemParticipant participant
            && !items.Exists(other => other is ISequenceDiagramArrow arrow && (arrow.From == participant.Name || arrow.To == participant.Name)));
        RemoveEmptyDividers(items);
        ThinSpaces(items);
    }

    /// <summary>The called one would stay at work for ever without a last answer.</summary>
    private static void MarkLastResponses(List<ISequenceDiagramItem> items)
    {
        List<int> found = [];
        for (var i = 0; i < items.Count - 1; i++)
        {
            if (items[i] is not SequenceDiagramItemRequest { IsFirst: true } request) continue;
            // The same call once more has answers of its own.
            var next = items.FindIndex(i + 1, item => item is SequenceDiagramItemRequest again
                && (again.From, again.To, again.Message) == (request.From, request.To, request.Message));
            var end = next < 0 ? items.Count - 1 : next;
            if (items.FindIndex(i + 1, end - i, item => IsAnswer(item, request, isLast: true)) >= 0) continue;
            var last = items.FindLastIndex(end, end - i, item => IsAnswer(item, request, isLast: false));
            if (last >= 0) found.Add(last);
        }
        foreach (var place in found) items[place] = (SequenceDiagramItemResponse)items[place] with { IsLast = true };
    }

    private static bool IsAnswer(ISequenceDiagramItem item, SequenceDiagramItemRequest request, bool isLast) => item is SequenceDiagramItemResponse response
        && response.IsLast == isLast && (response.Guid, response.From, response.To) == (request.Guid, request.To, request.From);

    /// <summary>A call to oneself with its answer right below is one arrow.</summary>
    private static void MergeSelfCalls(List<ISequenceDiagramItem> items)
    {
        for (var i = items.Count - 2; i >= 0; i--)
        {
            if (items[i] is not SequenceDiagramItemRequest request || items[i + 1] is not SequenceDiagramItemResponse response
                || (request.From, request.To) != (response.From, response.To)) continue;
            var isTold = request.Message == response.Message || SequenceDiagram.IsFriendly;
            items[i] = request with { Message = isTold ? request.Message : $"{request.Message}{SequenceDiagram.LabelBreak}  → {response.Message}", IsFirst = false };
            items.RemoveAt(i + 1);
        }
    }

    /// <summary>Groups that were left open end with the call that began them.</summary>
    private static void CloseGroups(List<ISequenceDiagramItem> items)
    {
        var calls = items.OfType<SequenceDiagramItemRequest>().Where(static request => request.IsFirst).Select(static request => request.Guid).Distinct();
        var open = calls.Select(guid => (Guid: guid, End: items.FindLastIndex(item => item.Guid == guid) + 1,
            Count: items.Count(item => item.Guid == guid && item is SequenceDiagramItemConditionPush)
                - items.Count(item => item.Guid == guid && item is SequenceDiagramItemConditionPop))).Where(static call => call.Count > 0);
        // From the back: what is put in there moves none of the places before it.
        foreach (var (guid, end, count) in open.OrderByDescending(static call => call.End).ToArray())
            items.InsertRange(end, Enumerable.Repeat(new SequenceDiagramItemConditionPop(guid), count));
    }

    /// <summary>Of participants whose details nobody wants to see only the first call and the last answer stay.</summary>
    private static void HideInnerSteps(List<ISequenceDiagramItem> items)
    {
        var hidden = items.OfType<SequenceDiagramItemRequest>().Where(request => request.IsFirst
            && SequenceDiagram.TryGetTypeSetting(request.To, out var setting) && !setting.ShowDetailResponse
            && items.Exists(item => item is SequenceDiagramItemResponse { IsLast: true } && item.Guid == request.Guid)).Select(static request => request.Guid).ToHashSet();
        items.RemoveAll(item => item.Guid is not null && hidden.Contains(item.Guid)
            && item is not (SequenceDiagramItemRequest { IsFirst: true } or SequenceDiagramItemResponse { IsLast: true }));
    }

    private static void RemoveEmptyDividers(List<ISequenceDiagramItem> items)
    {
        for (var i = 0; i < items.Count - 1; i++)
        {
            if (items[i] is not SequenceDiagramItemDivider divider) continue;
            var next = items.FindIndex(i + 1, item => item is SequenceDiagramItemDivider && item.Guid == divider.Guid);
            if (next < 0) next = items.Count;
            var isEmpty = items.GetRange(i + 1, next - i - 1).TrueForAll(static item => item is SequenceDiagramItemNewPage or SequenceDiagramItemSpace);
            if (isEmpty) items.RemoveAt(i--);
            else i = next - 1;
        }
    }

    private static void ThinSpaces(List<ISequenceDiagramItem> items)
    {
        const int fewest = 3;
        for (var i = items.Count - 2; i > 0; i--)
        {
            if (items[i] is SequenceDiagramItemSpace && items[i - 1] is SequenceDiagramItemSpace) items.RemoveAt(i);
        }
        var last = items.Count > 0 ? items[^1] : null;
        var spaces = items.Where(item => item is SequenceDiagramItemSpace && !ReferenceEquals(item, last) && !string.IsNullOrEmpty(item.Guid));
        foreach (var few in spaces.GroupBy(static space => space.Guid).Where(static group => group.Count() < fewest).ToArray())
            items.RemoveAll(item => few.Any(space => ReferenceEquals(space, item)));
    }
}
