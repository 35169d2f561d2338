namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>Where health bars and numbers may stand in a crowd.</summary>
/// <param name="Field">The room between the controls: left, top, right, bottom.</param>
/// <param name="BarSteps">How far a bar moves when its place is taken.</param>
/// <param name="Crowd">With more fighters than this, bars and numbers are smaller.</param>
/// <param name="Order">Kinds of numbers, the most important first.</param>
/// <param name="Places">The places a number tries, in parts of its own size.</param>
public sealed record LabelRules(
    float[] Field, float BarWide, float BarHigh, float BarGap, float[] BarSteps, int Crowd, float CrowdBarWide, float CrowdNumber,
    string[] Order, float[][] Places);
