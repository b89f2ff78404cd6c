/*
 * Feeds map links to GoogleMapUrlParser and compares the place it finds, either in the q parameter
 * or in the data part.
 */
using Brevant;

namespace Tests.Game.Maps;

public sealed class MapLinkTests
{
    /// <summary>
    /// The last link carries 3d and 4d numbers too, yet must be refused.
    /// </summary>
    [Theory]
    [InlineData("https://www.google.com/maps?q=35.6,139.7", 35.6, 139.7)]
    [InlineData("https://www.google.com/maps?q=abc", null, null)]
    [InlineData("https://www.google.com/maps/place/x/data=!4m5!3m4!1sX!8m2!3d35.6!4d139.7", 35.6, 139.7)]
    [InlineData("https://www.google.com/maps/place/x/data=!4m3!3m1!1sX!8m2!3d1!4d2", null, null)]
    public void A_link_names_its_place(string link, double? latitude, double? longitude)
    {
        var (isFound, lat, lng) = new GoogleMapUrlParser().Parse(new Uri(link));
        // Without a find the numbers are ignored and nulls compared instead.
        Assert.Equal((latitude, longitude), isFound ? (lat, lng) : (null, null));
    }
}
