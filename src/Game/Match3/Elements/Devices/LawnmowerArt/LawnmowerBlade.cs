/*
 * Groups the parts of the blade and switches them together through their host; Lawnmower hides it
 * during setup and shows it just before driving off.
 */
namespace Match3Engine.LawnmowerBuilder;

/// <summary>Turns while the lawnmower drives.</summary>
public sealed class LawnmowerBlade : Behaviour
{
    public Rivet rivet;
    public BladeOver bladeOver;
    public Blade blade;

    public Rivet GetRivet() => rivet;

    public BladeOver GetBladeOver() => bladeOver;

    public Blade GetBlade() => blade;

    public void Show() => Host.SetActive(true);

    public void Hide() => Host.SetActive(false);
}
