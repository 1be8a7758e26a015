namespace Brisvale.Game;

/// <summary>Which buildings wear a bubble, and when.</summary>
public sealed class LocationBuildingsCloudSettings : DataAsset
{
    public List<LocationItem> items = [];

    public sealed class LocationItem
    {
        public string buildingKey = "";
        public Building.State state;

        /// <summary>Without one there is no bubble.</summary>
        public Sprite? icon;

        /// <summary>In the world, from where the building's icons hang.</summary>
        public Vector3 offset;
    }
}
