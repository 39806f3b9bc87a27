using WindingKeep.Workbench.Careers;

namespace WindingKeep.Tests;

public sealed class CareerTests
{
    /// <summary>If the server refuses something that a sensible player asks for, two of its rules contradict each other.</summary>
    [Fact]
    public void A_player_lives_three_days_without_being_refused_anything()
    {
        using var career = new Career(Habit.All.Single(static habit => habit.Name == "decent"), seed: 1);
        career.Live(3);
        Assert.Empty(career.Faults);
        Assert.All(career.Days, static day => Assert.True(day is { Battles: > 0, Choices: > 0, Bought: > 0 }));
        var last = career.Days[^1];
        Assert.True(last is { Chapter: > 3, Power: > 2 });
        // A pile of gold would mean that there is nothing left to buy.
        Assert.InRange(last.Gold, 0, 20_000);
        Assert.NotEmpty(career.Events);
    }
}
