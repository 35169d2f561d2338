namespace Korvath.Service.Core.Utility;

/// <summary>Hears the outcome of an operation: the result first, then what came with it. Whoever calls one skips an absent one.</summary>
public delegate void ResultDelegate();

/// <inheritdoc cref="ResultDelegate"/>
public delegate void ResultDelegate<TResult>(TResult result);

/// <inheritdoc cref="ResultDelegate"/>
public delegate void ResultDelegate<TResult, TResponse>(TResult result, TResponse response);

/// <inheritdoc cref="ResultDelegate"/>
public delegate void ResultDelegate<TResult, TResponse, TExtra>(TResult result, TResponse response, TExtra extra);

/// <summary>Hears an event of a module; the sender comes first where there are two values.</summary>
public delegate void NotificationDelegate();

/// <inheritdoc cref="NotificationDelegate"/>
public delegate void NotificationDelegate<TNotification>(TNotification notification);

/// <inheritdoc cref="NotificationDelegate"/>
public delegate void NotificationDelegate<TResult, TNotification>(TResult result, TNotification notification);
