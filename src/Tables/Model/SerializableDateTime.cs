namespace Shared.StaticData;

/// <summary>A date of a row: an instant on the server's clock, stored as ticks without a time zone.</summary>
public sealed class SerializableDateTime
{
    private DateTime? _date;

    /// <summary>100-nanosecond steps since the first day of year 1.</summary>
    public long Ticks
    {
        get;
        set
        {
            field = value;
            _date = null;
        }
    }

    public DateTime Get() => _date ??= new DateTime(Ticks);

    public void Set(DateTime value)
    {
        Ticks = value.Ticks;
        _date = value;
    }
}
