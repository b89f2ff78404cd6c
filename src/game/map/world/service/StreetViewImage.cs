/*
 * Asks a web service for a street photograph without holding up the caller. The public methods
 * return a future at once, while `Fetch` runs as a coroutine on `owner` and later completes it
 * with a texture or an error.
 */
using System.Collections;
using System.Globalization;
using Quorix;

namespace Brevant;

/// <summary>Fetches a photograph of a street. The settings name the service and its key.</summary>
public static class StreetViewImage
{
    const int WIDTH = 600,
        HEIGHT = 600;

    /// <summary>Heading and pitch are degrees. The picture belongs to who gets it.</summary>
    public static IFuture<Texture> FetchStreetViewImage(
        Component owner,
        double latitude,
        double longitude,
        int heading,
        int pitch,
        bool isOutdoor
    )
    {
        var picture = new Future<Texture>();
        // The invariant culture keeps the decimal point: with a decimal comma, 35.5 would become
        // "35,5" and blur with the comma between latitude and longitude.
        var address = string.Create(
            CultureInfo.InvariantCulture,
            $"{Settings.Get("StreetViewUrl")}?size={WIDTH}x{HEIGHT}&location={latitude},{longitude}&heading={heading}&pitch={pitch}&fov=90&sensor=false&source={(isOutdoor ? "outdoor" : "default")}&key={Settings.Get("StreetViewKey")}"
        );
        owner.Run(Fetch(address, picture));
        return picture;
    }

    public static IFuture<Texture> FetchStreetViewImage(
        Component owner,
        LatLng place,
        int heading,
        int pitch,
        bool isOutdoor
    ) => FetchStreetViewImage(owner, place.Lat, place.Lng, heading, pitch, isOutdoor);

    static IEnumerator Fetch(string address, Future<Texture> picture)
    {
        using var call = new WebCall(address).Send();
        yield return call;
        // An answer without an error may still be no picture, so both are checked; either way the
        // future is completed.
        if (call.Error is null && call.Picture() is { } texture)
        {
            // Keeps the opposite edge from bleeding in at the border.
            texture.Repeats = false;
            picture.Success(texture);
        }
        else
            picture.Fail(new IOException(call.Error ?? "the answer is no picture"));
    }
}
