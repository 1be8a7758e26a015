/*
 * Holds the geolocation service's answer in nested objects. It doesn't derive from
 * BaseServerResponce, so there is no IsOk, and its status is a number. Each object on the way down
 * may be null.
 */
namespace Brisvale.Game;

/// <summary>Where the geolocation service finds this machine.</summary>
public sealed class LocaltionResponseBody
{
    /// <summary>Fields between bars, the country first.</summary>
    public string? address;

    public Content? content;
    public int status;

    public sealed class Content
    {
        public string? address;
        public Address_Detail? address_detail;
        public Point? point;
    }

    public sealed class Address_Detail
    {
        public string? city;
        public int city_code;
        public string? district;
        public string? province;
        public string? street;
        public string? street_number;
    }

    public sealed class Point
    {
        /// <summary>
        /// Text, so it must be parsed before any reckoning.
        /// </summary>
        public string? x;
        public string? y;
    }
}
