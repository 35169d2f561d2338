using System.Globalization;

namespace Korvath.Service;

/// <inheritdoc cref="IResult"/>
public struct Result : IResult
{
    private const int TypeSize = 10000;

    public Result(int totalCode, string? message) => (TotalCode, Message) = (totalCode, message);

    public Result(int totalCode, string? message, int detailCode, string? detailRawData) : this(totalCode, message) =>
        (ContainsDetail, DetailCode, DetailRawData) = (true, detailCode, detailRawData);

    public int TotalCode { get; set; }

    public string? Message { get; set; }

    public bool ContainsDetail { get; set; }

    public int DetailCode { get; set; }

    public string? DetailRawData { get; set; }

    public readonly bool IsSuccess => TotalCode == 0;

    public readonly int ErrorType => GetErrorType(TotalCode);

    /// <summary>The place in the module that reports it.</summary>
    public readonly int LocationCode => GetLocationCode(TotalCode);

    public static int GetErrorType(int totalCode) => totalCode / TypeSize * TypeSize;

    public static int GetLocationCode(int totalCode) => totalCode % 100;

    public readonly string ToJsonString(bool prettyPrint) => Json.ToJson(this, prettyPrint);

    public override readonly string ToString() => ContainsDetail
        ? string.Create(CultureInfo.InvariantCulture, $"TotalCode({TotalCode}), Message({Message}), DetailCode({DetailCode}), DetailRawData({DetailRawData})")
        : string.Create(CultureInfo.InvariantCulture, $"TotalCode({TotalCode}), Message({Message})");
}
