namespace Network;

/// <summary>The single, lazily made instance of a plain class. Any thread may ask for it.</summary>
public class Singleton<T> where T : class, new()
{
    private static readonly Lock m_lock = new();
    private static bool m_shuttingdown;
    private static volatile T? m_instance;

    /// <summary>Made on first use. None only after <see cref="Destroy"/>, which belongs to the very end of the program.</summary>
    public static T Instance => m_instance ?? Create();

    public static void Destroy()
    {
        lock (m_lock)
        {
            m_shuttingdown = true;
            m_instance = null;
        }
    }

    private static T Create()
    {
        lock (m_lock) return m_shuttingdown ? null! : m_instance ??= new T();
    }
}
