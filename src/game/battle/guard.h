#pragma once

// What keeps the hero whole when a blow lands: the points of his arts, armour and equipment. A blow that pierces is
// stopped by less, and so is one that his inner force counts less against.
double guard_of_hero(bool pierced = false, double force = 1);

// What such points ward off of a blow, in percent: the more there are, the less each adds.
double warded_off(double points);
