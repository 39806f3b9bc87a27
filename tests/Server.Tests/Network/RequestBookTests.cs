/*
 * Collects by reflection the public static Request fields in the game's assembly and checks that
 * their names are unique and known to RequestBook, so a request added on one side only is noticed.
 */
using System.Reflection;

namespace WindingKeep.Server.Tests;

public class RequestBookTests
{
    [Fact]
    public void Whatever_the_game_can_ask_stands_once_in_the_book()
    {
        var asked = typeof(GameClient).Assembly.GetTypes().SelectMany(static type => type.GetFields(BindingFlags.Public | BindingFlags.Static))
            .Where(static field => field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(Request<,>))
            .Select(static field => (string)field.FieldType.GetProperty("Name")!.GetValue(field.GetValue(null))!).ToList();
        // With an empty list the two checks below would pass without testing anything.
        Assert.NotEmpty(asked);
        Assert.Equal([], asked.CountBy(static name => name).Where(static said => said.Value > 1));
        Assert.Equal([], asked.Where(static name => RequestBook.Find(name) is null));
    }
}
