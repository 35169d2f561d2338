namespace Shared.StaticData.Rules;

/// <summary>One rule that the game's data must keep.</summary>
public interface IContentRule
{
    IEnumerable<ContentFault> Check(ContentScope content);
}
