namespace Korvath.Service;

/// <summary>A module that starts at once.</summary>
public interface IInitialize
{
    void Initialize();
}

/// <summary>A module whose start takes time; its listener hears when it is done.</summary>
public interface IInitializeAsync
{
    void Initialize(ResultDelegate? listener);
}

public interface IReset
{
    void Reset();
}

public interface IResetAsync
{
    void Reset(ResultDelegate? listener);
}

public interface IPackage
{
    string Version { get; }
}

public interface IPackageName
{
    string PackageName { get; }
}

/// <summary>Marks the packages of the SDK's own family, which must have the service's version.</summary>
public interface IKorvathPackage : IPackage, IPackageName;
