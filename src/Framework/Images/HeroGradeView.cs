/*
 * Keeps a fixed row of star images in step with one grade, which can reach twice the number of
 * stars. Either way of setting it first stops a running rise, whose callbacks would otherwise go
 * on raising the new grade.
 */
using Honeymoor.Engine.Motion;

namespace Honeymoor.Framework;

/// <summary>A row of stars for a grade, which can rise star by star.</summary>
public sealed class HeroGradeView : Control
{
    private const float StepSeconds = 0.1f;

    private readonly Row _stars = new() { Gap = -4f, Anchor = Anchor.Center };
    private Tween? _rise;

    public HeroGradeView(float starSize = 40f) : base("Grade")
    {
        for (var i = 0; i < HeroCard.MostStars; i++) _stars.Add(new Image("starOff") { Width = starSize, Height = starSize });
        Add(_stars);
    }

    public int Grade { get; private set; }

    public void SetGrade(int grade)
    {
        _rise?.Stop();
        Grade = Math.Clamp(grade, 0, 2 * HeroCard.MostStars);
        for (var i = 0; i < HeroCard.MostStars; i++) ((Image)_stars.Children[i]).Icon = HeroCard.StarAt(i, Grade);
    }

    /// <summary>Shows the old grade and lights the new stars one after the other.</summary>
    public void SetGrade(int startGrade, int targetGrade)
    {
        SetGrade(startGrade);
        if (targetGrade <= Grade) return;
        var sequence = this.StartSequence();
        for (var i = Grade; i < Math.Min(targetGrade, 2 * HeroCard.MostStars); i++)
        {
            // Past a full row the places begin again: an i equal to MostStars gives place 0, so
            // the second round changes the same images.
            var place = i % HeroCard.MostStars;
            var star = (Image)_stars.Children[place];
            sequence.Wait(StepSeconds).Call(() =>
            {
                // Until the rise ends, Grade is below the target: from 3 to 5 it reads 4 after the
                // first step.
                Grade++;
                star.Icon = HeroCard.StarAt(place, Grade);
                star.Jump();
            });
        }
        _rise = sequence;
    }
}
