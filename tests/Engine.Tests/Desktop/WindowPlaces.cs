/*
 * Checks that a window place with negative coordinates comes back unchanged from its file under
 * cultures whose minus sign differs from the plain one.
 */
using System.Globalization;
using Engine.Desktop;
using Xunit;

namespace Engine.Tests.Desktop;

public sealed class WindowPlaces
{
    /// <summary>Their own minus is a sign of two letters.</summary>
    [Theory]
    [InlineData("ar")]
    [InlineData("fa")]
    [InlineData("he")]
    public void LeftOfTheFirstScreenCountsInEveryLanguage(string language)
    {
        using var folder = new TempFolder();
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(language);
        try
        {
            var place = new WindowPlace(-1200, -30, 480, 960, true);
            place.Write(folder.Path + "/window");
            Assert.Equal(place, WindowPlace.Read(folder.Path + "/window"));
        }
        finally
        {
            // Put back even after a failed assertion, or later code in this context would run
            // under the foreign culture.
            CultureInfo.CurrentCulture = before;
        }
    }
}
